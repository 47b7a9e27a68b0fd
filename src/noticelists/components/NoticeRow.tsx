/*
 * Draws one notice as a pressable row and keeps no state of its own. The notice and the day give a
 * status, whose colour runs through the date line, the content marks and the right end. Taps go
 * back to the owner through one object of callbacks, which get the whole notice. A signed notice
 * is drawn as two cards side by side, others as one.
 */
import { memo } from 'react';
import { Pressable, StyleSheet, View } from 'react-native';
import type { LanguageCode } from '../../lib/languages';
import { dayLine } from '../../lib/writtenDates';
import { grey, heardInParts, radius, space, Text, touchSize, typography } from '../../ui';
import type { ShownNotice } from '../notices';
import { isPaid, statusOf } from '../notices';
import { rowLabels } from '../rowTexts';
import { lookOf } from '../statusLooks';
import { CategoryLine } from './CategoryLine';
import { ContentMarks } from './ContentMarks';
import { NoticeStatus } from './NoticeStatus';
import { NumberBadge } from './NumberBadge';

/** What a tap on a part of a row does. */
export interface RowTaps {
  /**
   * Runs for a press on the row that no inner part takes. The number badge has its own press
   * handler, so a tap there calls tellReading and not this.
   */
  open: (notice: ShownNotice) => void;
  tellReading: (notice: ShownNotice) => void;
  tellContent: (notice: ShownNotice) => void;
  toggleBookmark: (notice: ShownNotice) => void;
  togglePin: (notice: ShownNotice) => void;
}

interface NoticeRowProps {
  notice: ShownNotice;
  /**
   * The marks come in as props beside the notice, so a change to one of them gets past the memo
   * even if the notice object stays the same.
   */
  bookmarked: boolean;
  pinned: boolean;
  /** It is the one that was opened last. */
  highlighted: boolean;
  /**
   * Handed in and not read from the clock here: a new day is then a changed prop and redraws a
   * memoised row.
   */
  today: string;
  language: LanguageCode;
  /**
   * The memo compares by identity, so the owner must pass the same object between renders; a fresh
   * one would redraw the row each time.
   */
  taps: RowTaps;
}

/**
 * The stub is styled as card and then stub: the later style sets growing and shrinking to 0, so it
 * keeps the width of its content while the main card takes the rest. The holes are 5 wide and
 * start at -2.5, so half of a hole lies on either side of the seam.
 */
const styles = StyleSheet.create({
  row: { flexDirection: 'row', paddingHorizontal: space.s, paddingBottom: space.s },
  pressed: { opacity: 0.7 },
  card: { flexGrow: 1, flexShrink: 1, flexDirection: 'row', borderRadius: radius.m, backgroundColor: '#FFF' },
  highlighted: { backgroundColor: '#EEE' },
  stub: { flexGrow: 0, flexShrink: 0 },
  perforation: { position: 'absolute', top: 6, bottom: 6, left: -2.5, justifyContent: 'space-evenly' },
  hole: { width: 5, height: 5, borderRadius: 2.5, backgroundColor: grey.line },
  middle: { flexGrow: 1, flexShrink: 1, flexBasis: 0, minHeight: touchSize },
  besideStub: { paddingRight: space.xs },
  date: { ...typography.small },
  title: { ...typography.body, color: '#000' },
  new: { fontWeight: '700' },
});

/** The holes along which a ticket's stub comes off. */
const perforation = (
  <View style={styles.perforation}>
    {Array.from({ length: 8 }, (_, hole) => (
      <View key={hole} style={styles.hole} />
    ))}
  </View>
);

/** One notice in the list. A signed one looks like a ticket with its stub. */
export const NoticeRow = memo(function NoticeRow(props: NoticeRowProps) {
  const { notice, bookmarked, pinned, highlighted, today, language, taps } = props;
  const status = statusOf(notice, today);
  const { color } = lookOf(status);
  // The same test as kindOf in the list, so rows that are reused for one another have the same
  // build.
  const signed = notice.sign_result === 'signed';
  const labels = rowLabels(notice, today, language);
  const ground = highlighted && styles.highlighted;
  // Built once and placed once: inside the card for an unsigned notice, on the stub for a signed
  // one.
  const end = <NoticeStatus status={status} paid={isPaid(notice)} language={language} />;
  return (
    // Screen readers open the notice by its title.
    <Pressable
      {...heardInParts}
      onPress={() => taps.open(notice)}
      style={({ pressed }) => [styles.row, pressed && styles.pressed]}
    >
      <View style={[styles.card, ground]}>
        <NumberBadge
          number={notice.sort}
          unread={notice.sign_result === 'unread'}
          label={labels.reading}
          onPress={() => taps.tellReading(notice)}
        />
        <View style={[styles.middle, signed && styles.besideStub]}>
          <CategoryLine
            name={notice.cat_name}
            title={notice.title}
            bookmarked={bookmarked}
            pinned={pinned}
            language={language}
            onBookmark={() => taps.toggleBookmark(notice)}
            onPin={() => taps.togglePin(notice)}
          />
          <View accessible>
            <Text style={[styles.date, { color }]}>{dayLine(notice.publish_date, today, language)}</Text>
          </View>
          <View accessible role="button" aria-label={labels.open}>
            <Text style={[styles.title, notice.is_new === 'Y' && styles.new]}>{notice.title}</Text>
          </View>
          <ContentMarks
            attachment={notice.attach_status !== 'N'}
            questionnaire={notice.vote_status !== 'N'}
            payment={notice.is_select_payment === 'Y'}
            color={color}
            label={labels.content}
            onPress={() => taps.tellContent(notice)}
          />
        </View>
        {!signed && end}
      </View>
      {signed && (
        <View style={[styles.card, styles.stub, ground]}>
          {perforation}
          {end}
        </View>
      )}
    </Pressable>
  );
});
