import { Image, Pressable, StyleSheet } from 'react-native';
import type { HeaderOptions, RootState } from '../../shell';
import { Glyph, grey, space, Text, touchSize } from '../../ui';

const black = '#000';

interface BackControl {
  onPress: () => void;
  /** Stands behind the glyph. */
  text?: string;
}

/** A step's header: the edition's logo on white, and the way back where there is one. */
export function logoHeader(root: Pick<RootState, 'appIconTransparent'>, back?: BackControl): HeaderOptions {
  return {
    title: '',
    backgroundColor: grey.white,
    tint: black,
    center: <Image source={root.appIconTransparent} resizeMode="contain" aria-hidden style={styles.logo} />,
    ...(back?.text ? { left: <BackWithText {...back} /> } : { onBack: back?.onPress }),
  };
}

const BackWithText = ({ text, onPress }: BackControl) => (
  <Pressable role="button" onPress={onPress} style={({ pressed }) => [styles.back, pressed && styles.pressed]}>
    <Glyph name="chevron-back" size={22} color={black} />
    <Text numberOfLines={1} style={styles.text}>
      {text}
    </Text>
  </Pressable>
);

const styles = StyleSheet.create({
  logo: { width: 162.5, height: 44, marginLeft: 10 },
  back: { minHeight: touchSize, flexDirection: 'row', alignItems: 'center', paddingHorizontal: space.xs },
  pressed: { opacity: 0.45 },
  text: { fontSize: 15, color: black },
});
