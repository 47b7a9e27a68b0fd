import type { ChooserRow } from './records';

/** A person with their places, counted from 1. A filter leaves them as they are. */
export interface Chooser extends ChooserRow {
  count_no_in_all: number;
  count_no_in_class: number;
}

/** Those of one grade and class, or of the staff. */
export interface ChooserGroup {
  label: string;
  users: Chooser[];
}

/** Groups in the order of their first rows. */
export function groupChoosers(rows: readonly ChooserRow[], staffLabel: string): ChooserGroup[] {
  const groups = new Map<string, ChooserGroup>();
  rows.forEach((row, index) => {
    const { grade_name, class_name } = row;
    const key = `${grade_name}@@${class_name}`;
    const label = grade_name === null && class_name === null ? staffLabel : (grade_name ?? '') + (class_name ?? '');
    const group = groups.get(key) ?? { label, users: [] };
    groups.set(key, group);
    group.users.push({ ...row, count_no_in_all: index + 1, count_no_in_class: group.users.length + 1 });
  });
  return [...groups.values()];
}

export const pickerEntries = (groups: readonly ChooserGroup[], all: string): string[] => [
  ...new Set([all, ...groups.map(({ label }) => label)]),
];

/** Of two groups whose names join to one text, the later one. */
export const groupsOf = (groups: ChooserGroup[], entry: string, all: string): ChooserGroup[] =>
  entry === all ? groups : groups.filter(({ label }) => label === entry).slice(-1);

const quantityOf = ({ qty }: ChooserRow): number => parseInt(qty ?? '', 10) || 0;

export const priceOf = ({ price }: ChooserRow): string => price.toFixed(2);

/** Amounts are whole cents: as fractions of a dollar, three at 19.90 would come to 59.699999999999996. */
export const centsOf = (row: ChooserRow): number => Math.round(Number(priceOf(row)) * 100) * quantityOf(row);

export const dollars = (cents: number): string => `$${cents / 100}`;

export function totalsOf(groups: readonly ChooserGroup[]): { quantity: number; cents: number } {
  const users = groups.flatMap((group) => group.users);
  const sum = (valueOf: (row: ChooserRow) => number) => users.reduce((total, row) => total + valueOf(row), 0);
  return { quantity: sum(quantityOf), cents: sum(centsOf) };
}
