import { links } from '../platform/links';

/** Opens the dialler with a number from the school's records. iOS refuses a link that holds a space. */
export const callParent = (phone: string): void =>
  void links.open(`tel:${phone.replace(/\s/g, '')}`).catch(() => undefined);
