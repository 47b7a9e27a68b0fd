type MaybeId = string | number | null | undefined;

/** Whether two ids mean the same thing: a number and its text do. A missing id equals none. */
export const sameId = (one: MaybeId, other: MaybeId): boolean =>
  one != null && one !== '' && String(one) === String(other);
