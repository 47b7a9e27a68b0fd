import type { GlyphName } from '../ui';

/** Blue for what is done, red for what was missed or is owed. */
export const colors = {
  open: 'rgba(85,122,0,1)',
  done: 'rgba(66,134,244,1)',
  missed: 'rgba(255,0,0,1)',
  /** A part that the notice doesn't have. */
  absent: 'rgba(230,230,230,1)',
} as const;

export interface StatusLook {
  color: string;
  glyph?: GlyphName;
}

const looks: Record<string, StatusLook> = {
  unread: { color: colors.open, glyph: 'create-outline' },
  unsign: { color: colors.open, glyph: 'create-outline' },
  signed: { color: colors.done, glyph: 'checkmark-circle-outline' },
  expired: { color: colors.missed, glyph: 'time-outline' },
};

/** How a row shows where a notice stands. A standing that the app doesn't know stays plain. */
export const lookOf = (status: string): StatusLook => looks[status] ?? { color: '#6a6a70' };
