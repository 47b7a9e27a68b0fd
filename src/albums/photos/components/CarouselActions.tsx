import { Pressable, StyleSheet } from 'react-native';
import type { LiveScreens } from '../../../shell';
import { Glyph, grey, IconButton, Text, touchSize, useTheme } from '../../../ui';
import { allowsDownload, isStaffView, type PhotoCarouselParams } from '../../params';
import { buttonTexts, carouselTexts } from '../texts';

interface CarouselActionsProps {
  params: PhotoCarouselParams;
  onPress: (operation: keyof LiveScreens['PhotoCarousel']) => void;
}

/** The right side of the carousel's header. */
export function CarouselActions({ params, onPress }: CarouselActionsProps) {
  const { language } = useTheme();
  const texts = carouselTexts[language];
  const quality = [texts[`${params.quality}Quality`], texts.displayQuality].join(language === 'english' ? ' ' : '');
  const keep = params.selectedPhotos.length > 0 ? 'download' : 'share';
  return (
    <>
      {isStaffView(params) ? (
        <Pressable
          role="button"
          onPress={() => onPress('_setCoverRequest')}
          style={({ pressed }) => [styles.button, pressed && styles.pressed]}
        >
          <Glyph name="folder" size={34} color={grey.white} />
          <Text style={styles.cover}>{'Cover'}</Text>
        </Pressable>
      ) : (
        <Pressable
          role="button"
          onPress={() => onPress('chooseQuality')}
          style={({ pressed }) => [styles.button, pressed && styles.pressed]}
        >
          <Text numberOfLines={1} style={styles.quality}>
            {quality}
          </Text>
        </Pressable>
      )}
      {allowsDownload(params) && (
        <IconButton
          name={`${keep}-outline`}
          label={buttonTexts[language][keep]}
          color={grey.white}
          onPress={() => onPress('_ownPhoto')}
        />
      )}
    </>
  );
}

const styles = StyleSheet.create({
  button: { minWidth: touchSize, minHeight: touchSize, alignItems: 'center', justifyContent: 'center' },
  pressed: { opacity: 0.45 },
  cover: { position: 'absolute', top: 19, fontSize: 9, fontWeight: '700', color: '#000' },
  quality: { paddingHorizontal: 2, fontSize: 12, color: grey.white },
});
