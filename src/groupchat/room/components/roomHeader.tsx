import { Pressable, StyleSheet, View } from 'react-native';
import type { HeaderOptions, RootState, ScreenNavigation } from '../../../shell';
import { Glyph, type GlyphName, grey, IconButton, Text, touchSize } from '../../../ui';
import { uiTexts } from '../../../ui/texts';
import { spreadsheet } from '../../documentLook';
import { countBookmarks } from '../../keys';
import { cacheTexts } from '../../texts/cache';
import { labels } from '../../texts/labels';
import { roomTexts } from '../../texts/room';

const buttonWidth = 38;

/** The room's header; while the recipient picker is open, the picker's. */
export function roomHeader({ params, navigate }: ScreenNavigation<'GroupChatRoom'>, root: RootState): HeaderOptions {
  const { references, language, asyncStorage: member } = root;
  const { displayUserPicker: isPicking, bookmark = false } = params;
  const { topic } = params.rowData;
  const [texts, spoken] = [roomTexts[language], labels[language]];
  const count = countBookmarks(references.GroupChatMain?.state.bookmarkMsg ?? [], member.id, topic);
  return {
    title: isPicking ? texts.userTitle1 : params.title,
    left: (
      <IconButton
        name={isPicking ? 'close' : 'chevron-back'}
        label={isPicking ? texts.cancel : uiTexts[language].back}
        size={26}
        color={grey.white}
        onPress={() => references.GroupChatRoom?._handleBackPress()}
      />
    ),
    rightWidth: (isPicking ? 2 : 3) * buttonWidth,
    right: (
      <>
        <HeaderGlyph
          glyph="bookmark"
          label={count > 0 ? `${spoken.bookmarks}, ${count}` : spoken.bookmarks}
          color={bookmark ? '#f5be1b' : count > 0 ? grey.white : '#CCC'}
          count={count}
          isOn={bookmark}
          onPress={() => references.GroupChatRoom?._toggleBookmarkView()}
        />
        {!isPicking && (
          <HeaderGlyph
            glyph="images"
            label={cacheTexts[language].title}
            onPress={() => navigate('GroupChatDownloadList', { topic })}
          />
        )}
        <HeaderGlyph
          glyph={isPicking ? 'checkmark' : spreadsheet.glyph}
          label={isPicking ? texts.confirm : spoken.export}
          onPress={() => references.GroupChatRoom?._confirmOrExport()}
        />
      </>
    ),
  };
}

interface HeaderGlyphProps {
  glyph: GlyphName;
  label: string;
  color?: string;
  /** At 0 the button gives no feedback. */
  count?: number;
  isOn?: boolean;
  onPress: () => void;
}

/** A little narrower than other header buttons: three of them leave room for the title. */
const HeaderGlyph = ({ glyph, label, color = grey.white, count, isOn, onPress }: HeaderGlyphProps) => (
  <Pressable
    role="button"
    aria-label={label}
    aria-selected={isOn}
    hitSlop={(touchSize - buttonWidth) / 2}
    onPress={onPress}
    style={({ pressed }) => [styles.button, pressed && count !== 0 && styles.pressed]}
  >
    <Glyph name={glyph} size={22} color={color} />
    {count ? (
      <View style={styles.badge}>
        <Text style={styles.number}>{count}</Text>
      </View>
    ) : null}
  </Pressable>
);

const styles = StyleSheet.create({
  button: { width: buttonWidth, height: touchSize, alignItems: 'center', justifyContent: 'center' },
  pressed: { opacity: 0.45 },
  badge: {
    position: 'absolute',
    top: 4,
    right: 1,
    minWidth: 16,
    height: 16,
    justifyContent: 'center',
    paddingHorizontal: 3,
    borderRadius: 8,
    backgroundColor: '#429bf5',
  },
  number: { fontSize: 9.5, color: grey.white, textAlign: 'center' },
});
