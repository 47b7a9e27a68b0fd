import type { Ref } from 'react';
import { Pressable, StyleSheet, View } from 'react-native';
import { sameId } from '../../../lib/sameId';
import { Glyph, Text, TextInput, type TextInputHandle, useTheme } from '../../../ui';
import { labels } from '../../texts/labels';
import type { Room } from '../state';
import { RoundButton } from './RoundButton';

interface SearchBarProps {
  room: Room;
  fieldRef: Ref<TextInputHandle>;
  onPressMode: () => void;
}

function clearKeyword(room: Room): void {
  room.after(300, room.holdBusy());
  room.after(150, () => room.update({ search: '', onFocus: false }));
}

/** The keyword, and for staff the choice between all parents and a single one. */
export function SearchBar({ room, fieldRef, onPressMode }: SearchBarProps) {
  const { themeColor, darkTintColor: color, extraLightTintColor } = useTheme();
  const { texts, audience } = room;
  const { search, onFocus, activeUserId } = room.state;
  const box = [styles.box, { borderColor: color, backgroundColor: extraLightTintColor }];
  const mode = audience.members.find(({ user_id }) => sameId(user_id, activeUserId))?.user_name ?? texts.allParents;
  return (
    <View style={[styles.bar, { backgroundColor: themeColor }]}>
      {audience.isStaff && (
        <Pressable role="button" aria-label={mode} hitSlop={5} onPress={onPressMode} style={[box, styles.mode]}>
          <Text numberOfLines={1} style={[styles.modeText, { color }]}>
            {mode}
          </Text>
          <Glyph name="caret-down" size={12} color={color} />
        </Pressable>
      )}
      <View style={box}>
        {!onFocus && search === '' && <Glyph name="search" size={14} color={color} />}
        <TextInput
          ref={fieldRef}
          value={search}
          aria-label={texts.msgKeyword}
          placeholder={texts.msgKeyword}
          placeholderTextColor={color}
          returnKeyType="search"
          autoCapitalize="none"
          autoCorrect={false}
          onChangeText={(text) => room.update({ search: text })}
          onFocus={() => room.update({ onFocus: true, isTyping: false })}
          onBlur={() => {
            room.update({ onFocus: false });
            room.scrollToNewest();
          }}
          style={[styles.field, { color }]}
        />
        {!onFocus && search !== '' && (
          <RoundButton
            label={labels[room.language].clearKeyword}
            glyph="close"
            size={16}
            onPress={() => clearKeyword(room)}
            style={styles.clear}
          />
        )}
      </View>
    </View>
  );
}

const styles = StyleSheet.create({
  bar: { flexDirection: 'row', gap: 5, padding: 5 },
  box: {
    flex: 1,
    height: 34,
    flexDirection: 'row',
    alignItems: 'center',
    gap: 5,
    paddingHorizontal: 6,
    borderWidth: 1,
    borderRadius: 6,
  },
  mode: { justifyContent: 'center' },
  modeText: { flexShrink: 1, fontSize: 14 },
  field: { flex: 1, minWidth: 0, height: 32, padding: 0, fontSize: 14 },
  clear: { marginLeft: -10, marginRight: -12 },
});
