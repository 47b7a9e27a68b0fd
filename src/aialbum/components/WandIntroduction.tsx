import { type ReactNode, useEffect, useState } from 'react';
import { Animated, Pressable, StyleSheet, useWindowDimensions, View } from 'react-native';
import { isTabletSize } from '../../lib/tablet';
import { keyValueStore } from '../../platform/keyValueStore';
import { rendering } from '../../platform/rendering';
import { Button, Glyph, grey, radius, space, Text, touchSize, typography, useTheme } from '../../ui';
import { commonTexts } from '../texts';

/** Any text stored there ends that introduction for the whole device. */
type IntroductionKey = 'AIAlbumMagicIntro' | 'AIPhotoMagicIntro';

export const isIntroductionWanted = async (key: IntroductionKey): Promise<boolean> =>
  !(await keyValueStore.getItem(key).catch(() => null));

interface WandIntroductionProps {
  storedKey: IntroductionKey;
  /** The disc over the wand. */
  disc: { left: number; top: number; diameter: number };
  /** What the bubble says. */
  children: ReactNode;
  onGone: () => void;
}

const pointerHeight = 9;

/** Dims the screen and points at its wand. It comes a second after it is rendered, and takes no tap while unseen. */
export function WandIntroduction({ storedKey, disc, children, onGone }: WandIntroductionProps) {
  const { themeColor, language } = useTheme();
  const texts = commonTexts[language];
  const window = useWindowDimensions();
  const [phase, setPhase] = useState<'coming' | 'shown' | 'leaving'>('coming');
  const [dontRemind, setDontRemind] = useState(false);
  const [spotlightOpacity] = useState(() => new Animated.Value(0));

  useEffect(() => {
    const toValue = phase === 'shown' ? 1 : 0;
    if (phase !== 'coming') {
      Animated.timing(spotlightOpacity, {
        toValue,
        duration: 500,
        useNativeDriver: rendering.nativeAnimations,
      }).start();
    }
    if (phase === 'shown') return undefined;
    const timer = phase === 'coming' ? setTimeout(() => setPhase('shown'), 1000) : setTimeout(onGone, 1500);
    return () => clearTimeout(timer);
  }, [phase, spotlightOpacity, onGone]);

  const dismiss = () => {
    setPhase('leaving');
    // At once, since the screen may close before the layer has gone.
    if (dontRemind) keyValueStore.setItem(storedKey, 'N').catch(() => undefined);
  };

  if (phase === 'coming') return null;
  const { left, top, diameter } = disc;
  const maxWidth = window.width * (isTabletSize(window) ? 1 / 2 : 5 / 6);
  return (
    <Animated.View
      role="dialog"
      aria-label={texts.wand}
      aria-modal={phase === 'shown'}
      aria-hidden={phase === 'leaving'}
      style={[styles.layer, { opacity: spotlightOpacity }, phase === 'leaving' && styles.untouchable]}
    >
      <View style={[styles.spot, { left, top, width: diameter }]}>
        <View style={[styles.disc, { height: diameter, backgroundColor: themeColor }]}>
          <Glyph name="color-wand" color={grey.white} />
        </View>
        <View style={[styles.pointer, { borderBottomColor: themeColor }]} />
      </View>
      <View style={[styles.bubble, { marginTop: top + diameter + pointerHeight, maxWidth, borderColor: themeColor }]}>
        <Text style={styles.text}>{children}</Text>
      </View>
      <View style={styles.controls}>
        <Button label={texts.iGotIt} onPress={dismiss} style={styles.button} />
        <Pressable
          role="checkbox"
          aria-label={texts.dontRemind}
          aria-checked={dontRemind}
          onPress={() => setDontRemind(!dontRemind)}
          style={styles.tickBox}
        >
          <Glyph name={dontRemind ? 'checkbox' : 'square-outline'} size={22} color={grey.white} />
          <Text style={[styles.text, styles.onDark]}>{texts.dontRemind}</Text>
        </Pressable>
      </View>
    </Animated.View>
  );
}

const styles = StyleSheet.create({
  layer: {
    ...StyleSheet.absoluteFill,
    alignItems: 'flex-end',
    justifyContent: 'space-between',
    backgroundColor: 'rgba(0,0,0,0.75)',
  },
  untouchable: { pointerEvents: 'none' },
  spot: { position: 'absolute', alignItems: 'center' },
  disc: { alignSelf: 'stretch', alignItems: 'center', justifyContent: 'center', borderRadius: radius.round },
  pointer: { borderWidth: pointerHeight, borderTopWidth: 0, borderColor: 'transparent' },
  bubble: { marginRight: 10, padding: space.m, borderWidth: 3, borderRadius: radius.m, backgroundColor: grey.white },
  text: { ...typography.body, color: grey.text },
  onDark: { color: grey.white },
  controls: { alignItems: 'flex-end', gap: space.xs, padding: space.l },
  button: { minWidth: 140 },
  tickBox: { minHeight: touchSize, flexDirection: 'row', alignItems: 'center', gap: space.s },
});
