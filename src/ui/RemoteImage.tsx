import { startTransition, useState } from 'react';
import { StyleSheet, View, type StyleProp, type ViewStyle } from 'react-native';
import { Image, TileImage } from '../platform/image';
import { Glyph, type GlyphName } from './Glyph';
import type { Picture } from './pictures';
import { grey } from './scale';

interface RemoteImageProps {
  /** Its address; an empty one shows the stand-in. */
  uri: string | null | undefined;
  /** What it shows, for screen readers; nothing for mere decoration. */
  label?: string;
  fit?: 'cover' | 'contain';
  /** Stands there until the picture has come, and when it doesn't: a picture of the app or a glyph. */
  standIn?: Picture | GlyphName;
  /** Gives the size, and the corners' radius. */
  style: StyleProp<ViewStyle>;
}

/** A picture from a back end. One that can't be had leaves a calm stand-in, never an empty hole. */
export function RemoteImage({ uri, label, fit = 'cover', standIn = 'image-outline', style }: RemoteImageProps) {
  const [loaded, setLoaded] = useState<string | null>(null);
  const missing = !uri || loaded !== uri;
  const withGlyph = typeof standIn === 'string';
  return (
    <View style={[styles.frame, missing && withGlyph && styles.ground, style]}>
      {missing &&
        (withGlyph ? (
          <Glyph name={standIn} size={28} color={grey.faint} />
        ) : (
          <Image source={standIn} alt="" contentFit={fit} style={StyleSheet.absoluteFill} />
        ))}
      {uri ? (
        <TileImage uri={uri} label={label} fit={fit} fades onLoad={() => startTransition(() => setLoaded(uri))} />
      ) : null}
    </View>
  );
}

const styles = StyleSheet.create({
  frame: { overflow: 'hidden', alignItems: 'center', justifyContent: 'center' },
  ground: { backgroundColor: grey.fill },
});
