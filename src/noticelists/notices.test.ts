import type { NoticeSummary } from '../shell';
import { filterNotices, noFilter, nothingCounted, tabLabels, type NoticeFilter } from './filterNotices';
import { type ListedNotice, markedIn, pinnedFirst, statusOf } from './notices';
import { contentSentence } from './rowTexts';

const today = '2026-01-14';

const notice = (fields: Partial<NoticeSummary>): ListedNotice => ({
  notice_id: 1,
  title: 'Outing',
  publish_date: '2026-01-10',
  end_date: '',
  sign_result: 'unsign',
  cat_name: 'Activities',
  attach_status: 'N',
  vote_status: 'N',
  reply_status: 'N',
  is_select_payment: '',
  payment_status: null,
  is_new: '',
  top: 0,
  ...fields,
});

describe('tabs', () => {
  const rows: [what: string, fields: Partial<NoticeSummary>, tabs: string][] = [
    ['unsigned, last day is today', { end_date: today }, 'all unsign'],
    ['unread, without a last day', { sign_result: 'unread', end_date: '' }, 'all unsign'],
    ['unsigned, last day was yesterday', { end_date: '2026-01-13' }, 'all expired'],
    ['unread, last day was yesterday', { sign_result: 'unread', end_date: '2026-01-13' }, 'all expired'],
    ['told as expired', { sign_result: 'expiry', end_date: '2026-01-13' }, 'all expired'],
    ['signed, last day was yesterday', { sign_result: 'signed', end_date: '2026-01-13' }, 'all signed'],
  ];
  test.each(rows)('%s', (_what, fields, expected) => {
    const context = { language: 'english', today, yearStart: '2025-09-01', isBookmarked: () => false } as const;
    const found = [0, 1, 2, 3, 4].map((tab) =>
      filterNotices([notice(fields)], { ...noFilter('english'), segmentedControlValue: tab }, context),
    );
    const tabs = ['all', 'unsign', 'signed', 'expired', 'bookmark'];
    expect(tabs.filter((_tab, index) => found[index]!.dataSource.length > 0).join(' ')).toBe(expected);
    // Whatever tab is open, a notice counts in the tabs that list it.
    const counted = tabs.map((tab) => (expected.includes(tab) ? '(1)' : '(0)'));
    for (const { noticeStatusAlert } of found) {
      expect(tabLabels(noticeStatusAlert, 'english').map((label) => label.replace(/^[^(]+/, ''))).toEqual(counted);
    }
  });

  test('are bare until something has been counted', () => {
    expect(tabLabels(nothingCounted, 'english')).toEqual(['All', 'Unsigned', 'Signed', 'Expired', 'Bookmark']);
  });
});

describe('filters', () => {
  const notices = [
    notice({ notice_id: 1, title: 'ABC day', publish_date: '2026-01-31', cat_name: 'Health' }),
    notice({ notice_id: 2, title: 'xAbCx (2)', publish_date: '2026-02-01' }),
    notice({ notice_id: 3, title: 'Fee', publish_date: '2025-08-31' }),
    notice({ notice_id: 4, title: 'fee for abc', publish_date: '2025-09-01' }),
  ];
  const found = (filter: Partial<NoticeFilter>) =>
    filterNotices(
      notices,
      { ...noFilter('english'), ...filter },
      {
        language: 'english',
        today,
        yearStart: '2025-09-01',
        isBookmarked: markedIn(['2@7', '4@7', '1@8'], '7'),
      },
    );

  test.each<[Partial<NoticeFilter>, number[]]>([
    [{}, [1, 2, 3, 4]],
    [{ searchKeyWordValue: 'abc' }, [1, 2, 4]],
    [{ searchKeyWordValue: '(' }, [2]],
    [{ searchKeyWordValue: ' fee' }, []],
    [{ monthPickerValue: '2026-01' }, [1]],
    [{ monthPickerValue: 'Previous School Year' }, [3]],
    [{ categoryPickerValue: 'Health' }, [1]],
    [{ categoryPickerValue: 'Activities', searchKeyWordValue: 'ABC' }, [2, 4]],
  ])('%j', (filter, expected) => {
    const { dataSource, noticeStatusAlert } = found(filter);
    expect(dataSource.map(({ notice_id }) => notice_id)).toEqual(expected);
    expect(dataSource.map(({ sort }) => sort)).toEqual(expected.map((_id, index) => index + 1));
    expect(noticeStatusAlert.all).toBe(expected.length);
  });

  test("the member's bookmarks keep their places among the other notices", () => {
    const { dataSource, noticeStatusAlert } = found({ segmentedControlValue: 4, searchKeyWordValue: 'abc' });
    expect(dataSource.map(({ notice_id, sort }) => [notice_id, sort])).toEqual([
      [2, 2],
      [4, 3],
    ]);
    expect(noticeStatusAlert).toMatchObject({ all: 3, bookmarked: 2 });
  });
});

test("the member's pinned notices come first, each group in the school's order", () => {
  const notices = ['4', '3', '2', '1'].map((notice_id) => notice({ notice_id }));
  const listed = pinnedFirst(notices, markedIn(['1@7', '3@7', '4@8'], '7'));
  expect(listed.map(({ notice_id, top }) => `${notice_id}:${top}`)).toEqual(['3:1', '1:1', '4:0', '2:0']);
});

test.each<[Partial<NoticeSummary>, string]>([
  [{ sign_result: 'unsign', end_date: '2026-01-13' }, 'expired'],
  [{ sign_result: 'signed', end_date: '2026-01-13' }, 'signed'],
  [{ sign_result: 'unread', end_date: '' }, 'unread'],
  [{ sign_result: 'expiry', end_date: today }, 'expired'],
])('%j stands as %s', (fields, status) => expect(statusOf(notice(fields), today)).toBe(status));

test.each<['english' | 'zh', Partial<NoticeSummary>, string]>([
  ['english', {}, 'It is a text-only notice.'],
  ['english', { reply_status: 'Y' }, 'This notice includes Question & Answer.'],
  ['english', { attach_status: 'Y', vote_status: 'Y' }, 'This notice includes Attachment,Questionnaire.'],
  ['zh', { attach_status: 'Y', is_select_payment: 'Y' }, '此通告包含附件、付款。'],
])('what it holds, in %s: %j', (language, fields, sentence) => {
  expect(contentSentence(notice(fields), language)).toBe(sentence);
});
