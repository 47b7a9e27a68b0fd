import { Pressable, StyleSheet, View } from 'react-native';
import { Text, touchSize, useTheme } from '../../../ui';
import { CheckMark } from '../../../ui/photos';
import { buttonTexts } from '../texts';
import { overPhoto } from './overPhoto';

export const markFill = (marked: boolean) => (marked ? 'rgba(66,134,244,1)' : 'rgba(180,180,180,1)');

interface PageHeadProps {
  caption: string;
  /** Absent where photos can't be marked. */
  marked: boolean | undefined;
  markSize: number;
  onMark: () => void;
}

/** The name and the mark of the carousel's current photo, above it. */
export function PageHead({ caption, marked, markSize, onMark }: PageHeadProps) {
  const { select } = buttonTexts[useTheme().language];
  const room = Math.max(touchSize - markSize, 0) / 2;
  return (
    <View style={styles.head}>
      <View style={styles.band}>
        <Text numberOfLines={3} style={styles.caption}>
          {caption}
        </Text>
      </View>
      {marked !== undefined && (
        <Pressable
          role="checkbox"
          aria-label={select}
          aria-checked={marked}
          onPress={onMark}
          style={{ padding: room, marginRight: 15 - room }}
        >
          <CheckMark diameter={markSize} ringWidth={3} fill={markFill(marked)} />
        </Pressable>
      )}
    </View>
  );
}

const styles = StyleSheet.create({
  head: { position: 'absolute', top: 0, left: 0, right: 0, alignItems: 'flex-end', pointerEvents: 'box-none' },
  band: { alignSelf: 'stretch', height: 50, marginHorizontal: 80, justifyContent: 'center', pointerEvents: 'none' },
  caption: { ...overPhoto, fontSize: 12, lineHeight: 16, textAlign: 'center' },
});
