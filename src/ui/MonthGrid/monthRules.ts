import { dateText } from '../../lib/dates';
import { addMonths, parseDay } from '../../lib/days';
import type { LanguageCode } from '../../lib/languages';

/** Days and months are texts, "2024-03-09" and "2024-03": they compare and sort in time order. */
export interface ShownMonth {
  /** Months between the anchor's month and the shown one. */
  monthIndex: number;
  activeYearMonth: string;
  /** The selected day. */
  activeDate: string;
}

/** What the host knows about a marked day; the grid reads no more of it than this. */
export type DayMark = { status?: unknown; isAbsent?: unknown } | object;
export type DayMarkMap = Readonly<Record<string, DayMark>>;

export type DotMode = 'statusColor' | 'singleColor' | 'absenceColor' | 'noDot';

export const weekdayLabels: Record<LanguageCode, readonly string[]> = {
  zh: ['日', '一', '二', '三', '四', '五', '六'],
  cn: ['日', '一', '二', '三', '四', '五', '六'],
  english: ['Sun', 'Mon', 'Tue', 'Wed', 'Thu', 'Fri', 'Sat'],
};

const cellsOfPage = 42;

/** The 42 cells of one month, six weeks from Sunday on; the cells of other months are blank. */
export function monthPage(anchor: string, offset: number): (string | null)[] {
  const first = parseDay(addMonths(anchor, offset));
  const lastDay = new Date(first.getFullYear(), first.getMonth() + 1, 0).getDate();
  return Array.from({ length: cellsOfPage }, (_, cell) => {
    const day = cell - first.getDay() + 1;
    return day >= 1 && day <= lastDay ? dateText(new Date(first.getFullYear(), first.getMonth(), day)) : null;
  });
}

/** Which of the three pages a swipe came to rest on: 0 before, 1 shown, 2 next. */
export const pageAt = (x: number, width: number): number => Math.round(Math.round(x) / Math.round(width));

/**
 * The month after a swipe, or null when the pages came back to the shown one. With a fixed anchor the selected day moves
 * along: to the anchor in its own month, else to the first.
 */
export function afterSwipe(
  shown: ShownMonth,
  { page, anchor, fixedAnchor }: { page: number; anchor: string; fixedAnchor: boolean },
): ShownMonth | null {
  const monthIndex = shown.monthIndex + page - 1;
  const activeYearMonth = addMonths(anchor, monthIndex);
  if (activeYearMonth === shown.activeYearMonth) return null;
  const movedDate = anchor.startsWith(activeYearMonth) ? anchor : `${activeYearMonth}-01`;
  return { monthIndex, activeYearMonth, activeDate: fixedAnchor ? movedDate : shown.activeDate };
}

/** What a pupil's school day can come to, with the day codes that mean it: the day's events joined by "_". */
export const attendanceDayGroups = [
  {
    name: 'ON_TIME',
    color: '#2f9e00',
    codes: ['ON_TIME', 'ON_TIME_LEAVE', 'LEAVE_ON_TIME', 'OUT', 'OUT_LEAVE', 'LEAVE_OUT'],
  },
  { name: 'LATE', color: '#028ffa', codes: ['LATE', 'LATE_LEAVE', 'LEAVE_LATE', 'OUT_LATE', 'LATE_OUT'] },
  { name: 'LE', color: '#f74dab', codes: ['LE', 'ON_TIME_LE', 'LE_ON_TIME', 'OUT_LE', 'LE_OUT'] },
  { name: 'LATE_LE', color: '#ca25f7', codes: ['LATE_LE', 'LE_LATE'] },
  { name: 'SL', color: '#05e38e', codes: ['SL'] },
  { name: 'CL', color: '#ff8d03', codes: ['CL'] },
  { name: 'ABSENCE', color: '#ed2121', codes: ['ABSENCE'] },
] as const;

export type AttendanceDayGroup = (typeof attendanceDayGroups)[number];

export const dayGroupOf = (code: unknown): AttendanceDayGroup | undefined =>
  attendanceDayGroups.find(({ codes }) => codes.some((known) => known === code));

const blue = '#2b6bd1';

/** The colour of the dot under a marked day that is neither today nor selected. */
export function dotColor(mode: Exclude<DotMode, 'noDot'>, mark: DayMark): string {
  const { status, isAbsent } = mark as { status?: unknown; isAbsent?: unknown };
  if (mode === 'singleColor') return blue;
  if (mode === 'absenceColor') return isAbsent === false ? blue : '#c92222';
  return dayGroupOf(status)?.color ?? 'transparent';
}
