import type { ReactNode } from 'react';
import { Pressable, StyleSheet, View } from 'react-native';
import { RemoteImage, Text, useTheme } from '../../ui';
import { sharedTexts } from '../texts';
import { fieldStyles } from './fields';

interface DocumentBoxProps {
  file: string;
  onView: () => void;
  /** Adds, removes or replaces the photo: in the middle of an empty box, else in its corner. */
  button?: ReactNode;
}

/** The photo of the supporting document. */
export function DocumentBox({ file, onView, button }: DocumentBoxProps) {
  const { proof, noDocument } = sharedTexts[useTheme().language];
  return (
    <View style={[fieldStyles.box, styles.box]}>
      <View style={styles.area}>
        {file === '' ? (
          button || <Text style={styles.none}>{noDocument}</Text>
        ) : (
          <>
            <Pressable
              role="button"
              aria-label={proof}
              onPress={onView}
              style={({ pressed }) => [StyleSheet.absoluteFill, pressed && styles.pressed]}
            >
              <RemoteImage uri={file} fit="contain" style={styles.photo} />
            </Pressable>
            <View style={styles.corner}>{button}</View>
          </>
        )}
      </View>
    </View>
  );
}

const styles = StyleSheet.create({
  box: { aspectRatio: 16 / 10, padding: 7 },
  area: { flex: 1, alignItems: 'center', justifyContent: 'center', backgroundColor: '#EEE' },
  photo: { flex: 1 },
  none: { fontSize: 16, color: '#000' },
  corner: { position: 'absolute', top: 16, right: 16 },
  pressed: { opacity: 0.6 },
});
