import type { GlyphName } from '../../ui';

/** The kinds of message, in the filter's order and under the keys of their labels. */
export const kinds = {
  instantMessage: { color: 'darkorange', glyph: 'chatbubble-ellipses' },
  noticeMessage: { color: 'green', glyph: 'document-text' },
  leaveRequestMessage: { color: '#008fdb', glyph: 'calendar' },
  attendanceMessage: { color: '#e31212', glyph: 'time' },
} as const satisfies Record<string, { color: string; glyph: GlyphName }>;

export type MessageKind = keyof typeof kinds;

const kindsByType = new Map<string, MessageKind>([
  ['IM', 'instantMessage'],
  ['LR', 'leaveRequestMessage'],
  ['AT', 'attendanceMessage'],
]);

export const kindOf = (type: string): MessageKind => kindsByType.get(type) ?? 'noticeMessage';
