import type { ReactNode } from 'react';
import { Pressable, StyleSheet } from 'react-native';
import { Image } from '../../platform/image';
import { system } from '../../platform/system';
import { Text } from '../../ui';
import { sizeToFit } from '../../ui/textWidth';
import type { Picture } from '../../ui/pictures';

interface TileProps {
  title: string;
  /** For screen readers. */
  label: string;
  picture: Picture | undefined;
  width: number;
  tablet: boolean;
  onPress: () => void;
  /** Badges over the picture. */
  children?: ReactNode;
}

/** One feature of the app on the home screen. */
export function Tile({ title, label, picture, width, tablet, onPress, children }: TileProps) {
  const side = width - 30;
  const fontSize = (system.os === 'ios' ? 16 : 14) + (tablet ? 6 : 0);
  // A title without a space has no good place to break: it takes the tile's margins, then smaller letters.
  const room = width - 4;
  const unbroken = !title.includes(' ') && { width: room, fontSize: sizeToFit(title, room, fontSize, 12) };
  return (
    <Pressable
      role="button"
      aria-label={label}
      onPress={onPress}
      style={({ pressed }) => [styles.tile, { width }, pressed && styles.pressed]}
    >
      <Image source={picture} alt="" contentFit="contain" style={{ width: side, height: side }} />
      <Text style={[styles.title, { fontSize }, unbroken]}>{title}</Text>
      {children}
    </Pressable>
  );
}

const styles = StyleSheet.create({
  tile: { alignItems: 'center', padding: 10, marginBottom: 5 },
  pressed: { opacity: 0.6 },
  title: { marginTop: 5, color: '#000', textAlign: 'center' },
});
