import { Pressable, StyleSheet, View } from 'react-native';
import { Glyph, grey, HeaderButton, IconButton, radius, space, touchSize, useTheme } from '../../../ui';
import { AlertCard } from '../../../ui/AlertCard';
import type { Quality } from '../../params';
import { commonTexts } from '../../texts';
import { carouselTexts } from '../texts';

interface HeaderActionsProps {
  quality: Quality;
  onQuality: () => void;
  /** Without it there is no bin. */
  onBin: (() => void) | undefined;
}

export function HeaderActions({ quality, onQuality, onBin }: HeaderActionsProps) {
  const { language } = useTheme();
  const texts = carouselTexts[language];
  const label = [texts[`${quality}Quality`], texts.displayQuality].join(language === 'english' ? ' ' : '');
  return (
    <>
      <HeaderButton label={label} fontSize={13} onPress={onQuality} />
      {onBin && <IconButton name="trash-outline" label={texts.remove} size={22} color={grey.white} onPress={onBin} />}
    </>
  );
}

interface PhotoActionsProps {
  bookmarked: boolean;
  /** Each button is there where its callback is. */
  onBookmark: (() => void) | undefined;
  onSave: (() => void) | undefined;
}

/** Lies over the top right corner of the current photo. */
export function PhotoActions({ bookmarked, onBookmark, onSave }: PhotoActionsProps) {
  const { language, themeColor } = useTheme();
  return (
    <View style={styles.actions}>
      {onBookmark && (
        <Pressable
          role="checkbox"
          aria-label={carouselTexts[language].bookmark}
          aria-checked={bookmarked}
          onPress={onBookmark}
          style={styles.disc}
        >
          <Glyph name={bookmarked ? 'bookmark' : 'bookmark-outline'} color={bookmarked ? themeColor : grey.white} />
        </Pressable>
      )}
      {onSave && (
        <Pressable role="button" aria-label={commonTexts[language].download} onPress={onSave} style={styles.disc}>
          <Glyph name="download-outline" color={grey.white} />
        </Pressable>
      )}
    </View>
  );
}

/** It leaves the header in reach, whose bin hides it again. */
export function RemoveConfirmation({ onAnswer }: { onAnswer: (confirmed: boolean) => void }) {
  const { language } = useTheme();
  const { tagRemoveAsk, tagRemoveWarn, confirm } = carouselTexts[language];
  return (
    <View style={styles.dimmed}>
      <AlertCard
        title={tagRemoveAsk}
        message={tagRemoveWarn}
        buttons={[{ text: commonTexts[language].cancel, style: 'cancel' }, { text: confirm }]}
        onChoose={({ style }) => onAnswer(style !== 'cancel')}
      />
    </View>
  );
}

const centred = { alignItems: 'center', justifyContent: 'center' } as const;

const styles = StyleSheet.create({
  actions: { position: 'absolute', top: space.s, right: space.s, flexDirection: 'row', gap: space.s },
  disc: {
    ...centred,
    width: touchSize,
    height: touchSize,
    borderRadius: radius.round,
    backgroundColor: 'rgba(0,0,0,0.45)',
  },
  dimmed: { ...StyleSheet.absoluteFill, ...centred, backgroundColor: 'rgba(0,0,0,0.5)' },
});
