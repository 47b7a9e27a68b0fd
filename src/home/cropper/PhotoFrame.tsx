import { StyleSheet, View } from 'react-native';
import { Image } from '../../platform/image';
import type { Area } from '../../platform/imageTools';
import { grey } from '../../ui';
import { pictures } from '../../ui/pictures';

const placeOf = ({ x, y, width, height }: Area) => ({ left: x, top: y, width, height });

/** Shows where head and shoulders belong, wherever the photo leaves the frame open. */
export const Guide = ({ frame }: { frame: Area }) => (
  <Image source={pictures.avatarguide} alt="" contentFit="contain" style={[styles.placed, placeOf(frame)]} />
);

/** Marks the frame's four corners, and takes no touches. */
export function Corners({ frame }: { frame: Area }) {
  const side = { width: frame.width / 8, height: frame.width / 8 };
  return (
    <View style={[styles.placed, styles.untouchable, placeOf(frame)]}>
      {corners.map((corner, index) => (
        <View key={index} style={[styles.corner, side, corner]} />
      ))}
    </View>
  );
}

const corners = [
  { left: 0, top: 0, borderLeftWidth: 1, borderTopWidth: 1 },
  { right: 0, top: 0, borderRightWidth: 1, borderTopWidth: 1 },
  { left: 0, bottom: 0, borderLeftWidth: 1, borderBottomWidth: 1 },
  { right: 0, bottom: 0, borderRightWidth: 1, borderBottomWidth: 1 },
];

const styles = StyleSheet.create({
  placed: { position: 'absolute' },
  untouchable: { pointerEvents: 'none' },
  corner: { position: 'absolute', borderColor: grey.white },
});
