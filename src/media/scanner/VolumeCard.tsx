/*
 * Shows one volume of the book search as labelled lines, leaving out those without a value, and
 * offers a button when it gets a handler. The raw record is read through `readVolume` for display,
 * but the handler receives it unchanged.
 */
import { memo } from 'react';
import { StyleSheet, View } from 'react-native';
import { Button, grey, radius, space, Text, typography, useTheme } from '../../ui';
import { langPack } from './texts';
import { type BookVolume, isbnsOf, readVolume } from './volume';

interface VolumeCardProps {
  volume: BookVolume;
  /** Without it the card has no button. */
  onAdd: ((volume: BookVolume) => void) | undefined;
}

/**
 * `memo` pays off as long as the caller passes the same `onAdd` each time, as `BarcodeCamera` does
 * with its field.
 */
export const VolumeCard = memo(function VolumeCard({ volume, onAdd }: VolumeCardProps) {
  const texts = langPack[useTheme().language];
  const { industryIdentifiers, title, authors, publishedDate, description } = readVolume(volume).volumeInfo;
  // Null gives no line, whereas an empty string still shows its label. The value is part of the
  // key because several ISBN lines share one label.
  const line = (label: string, value: string | null, lines = 1) =>
    value !== null && (
      <Text key={label + value} numberOfLines={lines} style={[styles.line, lines > 1 && styles.justified]}>
        <Text style={styles.label}>{label}</Text>
        {value}
      </Text>
    );
  return (
    <View testID="volume" style={styles.card}>
      {isbnsOf(industryIdentifiers).map((isbn) => line(texts.isbn, isbn))}
      {line(texts.title, title)}
      {line(texts.author, authors)}
      {line(texts.publishDate, publishedDate)}
      {line(texts.description, description, 3)}
      {onAdd && <Button label={texts.addToList} onPress={() => onAdd(volume)} style={styles.button} />}
    </View>
  );
});

const styles = StyleSheet.create({
  card: {
    marginTop: space.m,
    marginHorizontal: space.m,
    padding: space.m,
    gap: 2,
    borderRadius: radius.m,
    backgroundColor: grey.fill,
  },
  line: { ...typography.body, color: grey.text },
  justified: { textAlign: 'justify' },
  label: { fontWeight: '700' },
  button: { marginTop: space.s },
});
