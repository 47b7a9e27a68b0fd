// A small group for the rules' tests. Its ids are numbers, as in a member list; records name them as texts.
import type { ChatGroupMember } from '../calls';
import { audienceOf } from './audience';
import { type Folded, foldMessages, nothingFolded } from './foldMessages';

export const [teacher, head, amy, ben] = [1, 2, 11, 12];

const members = Object.entries({ teacher, head, amy, ben }).map(
  ([user_name, user_id]) => ({ user_id, user_name, tag: user_id > 10 ? 'STUDENT' : 'TEACHER' }) as ChatGroupMember,
);

export const seenBy = (id: number) => audienceOf(members, String(id), id < 10);

/** A record as the back end sends it. Its text is its id, unless `msg` says otherwise. */
export function record(id: string, from: number, more: { msg?: string; time?: string; [field: string]: unknown } = {}) {
  const { msg = id, time = '2024-03-09T10:00:00', ...payload } = more;
  const extra = { user_id: String(from), user_name: `user ${from}`, payload: JSON.stringify(payload) };
  return { id, msg, create_time: time, title: '', extra };
}

/** What a reply, an edit or a deletion holds of a message. */
export const about = (id: string, author: number) => ({ id, msg: id, extra: { user_id: author } });

/** Folds records, the newest first, as an older page or as a refresh. */
export const fold = (viewer: number, records: unknown[], before: Folded = nothingFolded, isRefresh = false) =>
  foldMessages(before, { records, number: 1, isRefresh }, seenBy(viewer)).folded;
