import type { Account, Parent } from './accounts';
import { everyFeature, type Switches } from './classes';
import type { ChatSeed } from './chats';
import type { MessageSeed } from './messages';
import type { NoticeSeed } from './notices';
import { noticeSituations } from './notices/situations';

/** What the version check answers. */
export interface Version {
  current_version: string;
  min_version: string;
  force_update: 'Y' | 'N';
  download_link: string;
}

/** What differs from the usual school. */
export interface Situation {
  /** The login name of the one whom the situation is about. */
  who?: string;
  /** Changed accounts by their login names; a new name adds an account. */
  accounts?: Record<string, Partial<Account>>;
  /** Further parents on the kindergarten platform. */
  parents?: Parent[];
  switches?: Switches;
  version?: Partial<Version>;
  /** These in place of the usual ones. */
  notices?: NoticeSeed[];
  messages?: MessageSeed[];
  chats?: ChatSeed[];
}

const named = <Names extends string>(situations: Record<Names, Situation>) => situations;

export const situations = named({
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
  'new version': { who: 'lokyi', version: { current_version: '6.8.00' } },
  'forced update': { who: 'lokyi', version: { current_version: '6.8.00', force_update: 'Y' } },
  'version no longer allowed': { who: 'lokyi', version: { current_version: '6.8.00', min_version: '6.8.00' } },
  'nothing new': { who: 'lokyi', notices: [], messages: [], chats: [] },
  'every feature off': { who: 'lokyi', switches: everyFeature('OFF') },
  ...noticeSituations,
});

export type SituationName = keyof typeof situations;
