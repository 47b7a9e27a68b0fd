import { memo } from 'react';
import { Pressable, StyleSheet } from 'react-native';
import { RemoteImage, Text, useTheme } from '../../../ui';
import { CheckMark } from '../../../ui/photos';
import { pictures } from '../../../ui/pictures';
import { buttonTexts } from '../texts';
import { overPhoto } from './overPhoto';
import { markFill } from './PageHead';

interface ThumbnailProps {
  uri: string;
  position: number;
  side: number;
  isCurrent: boolean;
  /** Absent where photos can't be marked. */
  marked: boolean | undefined;
  onPress: (position: number) => void;
}

export const Thumbnail = memo(function Thumbnail({ uri, position, side, isCurrent, marked, onPress }: ThumbnailProps) {
  return (
    <Pressable
      role="button"
      aria-label={`${buttonTexts[useTheme().language].photo} ${position + 1}`}
      aria-selected={isCurrent}
      onPress={() => onPress(position)}
      style={[styles.cell, { width: side, height: side, borderColor: isCurrent ? 'darkorange' : '#000' }]}
    >
      <RemoteImage uri={uri} standIn={pictures.tempIcon} style={[styles.picture, !isCurrent && styles.dimmed]} />
      <Text style={styles.number}>{position + 1}</Text>
      {marked !== undefined && (
        <CheckMark diameter={Math.floor(side / 5)} ringWidth={2} fill={markFill(marked)} style={styles.mark} />
      )}
    </Pressable>
  );
});

const styles = StyleSheet.create({
  cell: { borderWidth: 2 },
  picture: { flex: 1 },
  dimmed: { opacity: 0.5 },
  number: { ...overPhoto, position: 'absolute', top: 1, left: 3, fontSize: 12 },
  mark: { position: 'absolute', top: 2, right: 2 },
});
