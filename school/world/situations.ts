import type { Situation } from '.';
import { everyFeature } from './settings';

export type { Situation, SituationName } from '.';

declare module '.' {
  interface SituationNames {
    general: keyof typeof situations;
  }
}

/** Situations that belong to no one module. */
export const situations = {
  'parent with two children': { who: 'lokyi' },
  'parent with one child': { who: 'szelong' },
  'staff member': { who: 'mswong' },
  'staff member with a child': { who: 'msho' },
  'head of the school': { who: 'principal' },
  'first login': { who: 'newchild' },
  'first login of staff': { who: 'newteacher' },
  'address known to the platform': {
    who: 'newchild',
    parents: [{ id: '7004', email: 'ng@family.example', name: '吳子峰', sex: 'M' }],
  },
  'nothing new': { who: 'lokyi', notices: [], messages: [], chats: [] },
  'every feature off': { who: 'lokyi', switches: everyFeature('OFF') },
} satisfies Record<string, Situation>;
