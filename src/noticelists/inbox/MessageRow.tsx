/*
 * Draws one inbox message as a card and hands the row back when it is pressed. The kind of message
 * gives colour and icon, while the result of its notice gives the standing and has a say in
 * whether it counts as read. The visible parts are also joined into one label for screen readers.
 */
import { memo } from 'react';
import { StyleSheet, View } from 'react-native';
import type { LanguageCode } from '../../lib/languages';
import { dayLine, shortWeekdayNames } from '../../lib/writtenDates';
import { Card, Glyph, grey, radius, space, Text, typography } from '../../ui';
import { kinds } from './kinds';
import type { InboxRow } from './rows';
import { signResultRevamp, spokenTexts } from './texts';

interface MessageRowProps {
  row: InboxRow;
  /** How its notice stands; empty for a message that isn't about one. */
  signResult: string;
  /** It has a read mark. */
  marked: boolean;
  /**
   * Undefined or empty falls back to the red in the dot's style.
   */
  unreadColor: string | undefined;
  today: string;
  language: LanguageCode;
  onOpen: (row: InboxRow) => void;
}

/**
 * Used as the margin above a card; the inbox gives its footer the same height, so the last card
 * has an equal gap below.
 */
export const rowGap = 11;

const [waiting, blue, red] = ['rgba(85,122,0,1)', 'rgba(66,134,244,1)', 'rgba(255,0,0,1)'];
const resultColor = { unread: waiting, unsign: waiting, signed: blue, expired: red, expiry: red, cancel: red };

/**
 * Looks at own keys alone, so the empty result and inherited names such as "toString" are turned
 * down before they index the colours and texts.
 */
const isKnown = (signResult: string): signResult is keyof typeof resultColor => Object.hasOwn(resultColor, signResult);

/** One message in the inbox. */
export const MessageRow = memo(function MessageRow(props: MessageRowProps) {
  const { row, signResult, marked, unreadColor, today, language, onOpen } = props;
  const { color, glyph } = kinds[row.kind];
  // A notice that is "signed" or "unsign" counts as read even without a mark. With "unread",
  // "expired" or no result the mark alone decides.
  const isRead = marked || signResult === 'signed' || signResult === 'unsign';
  const date = dayLine(row.date, today, language, shortWeekdayNames);
  // False for an unknown or empty result, which leaves the standing out of both the card and its
  // label.
  const standing = isKnown(signResult) && {
    text: signResultRevamp[language][signResult],
    color: resultColor[signResult],
  };
  // Parts that are false or empty drop out before joining: a read message without a notice gives
  // title, type, date and time.
  const label = [
    row.title,
    !isRead && spokenTexts[language].unread,
    row.type,
    standing && standing.text,
    date,
    row.time,
  ];
  return (
    <Card label={label.filter(Boolean).join(', ')} onPress={() => onOpen(row)} style={styles.card}>
      <View
        testID="dot"
        style={[styles.dot, { backgroundColor: isRead ? blue : unreadColor || 'rgba(226,48,80,1)' }]}
      />
      <View style={[styles.badge, { backgroundColor: color }]}>
        <Glyph name={glyph} size={20} color={grey.white} />
      </View>
      <View style={styles.lines}>
        <View style={styles.line}>
          <Text style={[styles.small, styles.kind, { color }]}>{row.type}</Text>
          <Text style={styles.small}>{date}</Text>
        </View>
        <Text numberOfLines={1} style={styles.title}>
          {row.title}
        </Text>
        <View style={styles.line}>
          {standing && <Text style={[styles.standing, { color: standing.color }]}>{standing.text.toUpperCase()}</Text>}
          <Text style={[styles.small, styles.time]}>{row.time}</Text>
        </View>
      </View>
      <Glyph name="chevron-forward" size={18} color={color} />
    </Card>
  );
});

/**
 * The automatic left margin pushes the time to the right edge, also when no standing comes before
 * it.
 */
const styles = StyleSheet.create({
  card: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: 6,
    marginTop: rowGap,
    marginHorizontal: space.s,
    paddingVertical: space.s,
    paddingLeft: space.s,
    paddingRight: space.xs,
  },
  dot: { width: 8, height: 8, borderRadius: radius.round },
  badge: { width: 38, height: 38, alignItems: 'center', justifyContent: 'center', borderRadius: radius.round },
  lines: { flex: 1, gap: 2, paddingLeft: space.xs },
  line: { flexDirection: 'row', flexWrap: 'wrap', alignItems: 'center', columnGap: 6 },
  small: { fontSize: 12, lineHeight: 17, color: grey.soft },
  kind: { fontWeight: '700' },
  title: { ...typography.body, fontWeight: '700', color: grey.text },
  standing: { ...typography.tiny },
  time: { marginLeft: 'auto' },
});
