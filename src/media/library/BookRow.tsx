import { memo } from 'react';
import { StyleSheet, View } from 'react-native';
import type { LanguageCode } from '../../lib/languages';
import { Button, Card, grey, radius, space, Text, typography } from '../../ui';
import type { LibraryBook } from './calls';
import { langPack } from './texts';

interface BookRowProps {
  book: LibraryBook;
  language: LanguageCode;
  onPress: (book: LibraryBook) => void;
}

const blue = '#03A9F4';
const red = 'rgba(226,48,80,1)';

function badgeOf({ book_status, status }: LibraryBook) {
  if (book_status === 'RESERVED_BY_USER') return ['status_reserved_byU', blue] as const;
  if (status === 2) return ['status_onLoan', 'gray'] as const;
  if (status === 4) return ['status_reserved', 'red'] as const;
  return ['status_onShelf', 'green'] as const;
}

export const BookRow = memo(function BookRow({ book, language, onPress }: BookRowProps) {
  const texts = langPack[language];
  const [state, backgroundColor] = badgeOf(book);
  const action = book.book_status && texts.bookStatus[book.book_status];
  return (
    <View testID="book" style={styles.row}>
      <Card style={styles.card}>
        <Text role="heading" style={styles.title}>
          {book.title}
        </Text>
        <View style={styles.facts}>
          <Text style={styles.fact}>{`${texts.category}: ${book.category}`}</Text>
          <Text style={[styles.fact, styles.right]}>{`${texts.medium}: ${book.type}`}</Text>
        </View>
        <Text style={[styles.badge, { backgroundColor }]}>{texts[state]}</Text>
        {action ? (
          <Button label={action} color={book.book_status === 'AVAILABLE' ? blue : red} onPress={() => onPress(book)} />
        ) : null}
      </Card>
    </View>
  );
});

const styles = StyleSheet.create({
  row: { paddingHorizontal: space.m, paddingTop: space.m },
  card: { gap: space.s, padding: space.m },
  title: { ...typography.heading, color: grey.text },
  facts: { flexDirection: 'row', justifyContent: 'space-between', gap: space.m },
  fact: { ...typography.small, flexShrink: 1, color: grey.soft },
  right: { textAlign: 'right' },
  badge: {
    ...typography.small,
    alignSelf: 'flex-end',
    paddingVertical: 2,
    paddingHorizontal: space.s,
    overflow: 'hidden',
    borderRadius: radius.s,
    fontWeight: '700',
    color: grey.white,
  },
});
