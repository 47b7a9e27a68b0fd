import { memo, useEffect, useState } from 'react';
import { Animated, Pressable, ScrollView, StyleSheet, View } from 'react-native';
import type { Id } from '../../../api';
import { sameId } from '../../../lib/sameId';
import { rendering } from '../../../platform/rendering';
import { Glyph, grey, RemoteImage, Text, useTheme } from '../../../ui';
import { pictures } from '../../../ui/pictures';
import type { ChatGroupMember } from '../../calls';
import { isParent } from '../../conversation';
import { smallPhoto } from '../../photos';
import { includesId } from '../../messages';
import { roomTexts } from '../../texts/room';
import { _setUserIds, _toggleSelection, slideTime } from '../chooseRecipients';
import type { Room } from '../state';

interface RecipientPickerProps {
  room: Room;
  isOpen: boolean;
  userIds: Id[];
  screenWidth: number;
}

/** The panel on which staff tick the parents who get the next message. */
export const RecipientPicker = memo(function RecipientPicker(props: RecipientPickerProps) {
  const { room, isOpen, userIds, screenWidth } = props;
  const { darkTintColor, language } = useTheme();
  const [translateX] = useState(() => new Animated.Value(screenWidth));
  const [isInSight, setInSight] = useState(false);
  if (isOpen && !isInSight) setInSight(true);

  useEffect(() => {
    if (!isInSight) return undefined;
    const toValue = isOpen ? 0 : screenWidth;
    const slide = Animated.timing(translateX, {
      toValue,
      duration: slideTime,
      useNativeDriver: rendering.nativeAnimations,
    });
    slide.start(({ finished }) => finished && setInSight(isOpen));
    return () => slide.stop();
  }, [isOpen, isInSight, screenWidth, translateX]);

  if (!isInSight) return null;
  const { members, memberId } = room.audience;
  const texts = roomTexts[language];
  const _renderUserList = () =>
    members.map(
      (member, index) =>
        !sameId(member.user_id, memberId) && (
          <MemberTile
            key={index}
            room={room}
            member={member}
            number={index + 1}
            isTicked={includesId(userIds, member.user_id)}
            side={screenWidth / 4}
          />
        ),
    );
  return (
    <Animated.View aria-modal style={[styles.panel, !isOpen && styles.leaving, { transform: [{ translateX }] }]}>
      <View style={[styles.bar, { backgroundColor: darkTintColor }]}>
        {(['select', 'deselect'] as const).map((mode) => (
          <Pressable key={mode} role="button" hitSlop={5} onPress={() => _setUserIds(room, mode)} style={styles.button}>
            <Text style={styles.buttonText}>{texts[`${mode}All`]}</Text>
          </Pressable>
        ))}
      </View>
      <ScrollView contentContainerStyle={styles.tiles}>{_renderUserList()}</ScrollView>
    </Animated.View>
  );
});

interface MemberTileProps {
  room: Room;
  member: ChatGroupMember;
  number: number;
  isTicked: boolean;
  side: number;
}

const MemberTile = memo(function MemberTile({ room, member, number, isTicked, side }: MemberTileProps) {
  const { themeColor, language } = useTheme();
  const isStaff = !isParent(member);
  const label = `${number}.${member.user_name}${roomTexts[language][isStaff ? 'isStaff' : 'isStudent']}`;
  return (
    <Pressable
      role="checkbox"
      aria-label={label}
      aria-checked={isTicked}
      disabled={isStaff}
      onPress={() => _toggleSelection(room, member)}
      style={({ pressed }) => [
        styles.tile,
        { height: (side * 4) / 3 },
        isStaff && styles.staff,
        pressed && styles.pressed,
      ]}
    >
      <View>
        <RemoteImage
          uri={smallPhoto(member.user_photo)}
          standIn={pictures.portraitBlank}
          style={[{ height: side - 1 }, !isTicked && styles.untickedPhoto]}
        />
        {isTicked && (
          <View style={[styles.tick, { backgroundColor: themeColor }]}>
            <Glyph name="checkmark" size={16} color={grey.white} />
          </View>
        )}
      </View>
      <Text numberOfLines={2} style={[styles.label, isStaff && styles.staffLabel, isTicked && styles.tickedLabel]}>
        {label}
      </Text>
    </Pressable>
  );
});

const styles = StyleSheet.create({
  panel: { ...StyleSheet.absoluteFill, backgroundColor: '#EEE' },
  leaving: { pointerEvents: 'none' },
  bar: { height: 35, flexDirection: 'row', justifyContent: 'center' },
  button: { justifyContent: 'center', paddingHorizontal: 20 },
  buttonText: { fontSize: 13, fontWeight: '700', color: '#FAFAFA' },
  tiles: { flexDirection: 'row', flexWrap: 'wrap' },
  tile: { width: '25%', overflow: 'hidden', borderWidth: 0.5, borderColor: grey.line, backgroundColor: grey.white },
  staff: { backgroundColor: '#999' },
  pressed: { opacity: 0.6 },
  untickedPhoto: { opacity: 0.45 },
  tick: {
    position: 'absolute',
    right: 4,
    bottom: 4,
    padding: 2,
    borderRadius: 12,
    borderWidth: 1.5,
    borderColor: grey.white,
  },
  label: {
    marginVertical: 'auto',
    paddingHorizontal: 2,
    fontSize: 11,
    lineHeight: 13,
    color: '#000',
    textAlign: 'center',
    opacity: 0.85,
  },
  staffLabel: { color: grey.white },
  tickedLabel: { fontWeight: '700', opacity: 1 },
});
