import { timeOf } from '../../shell';
import { includesId, type Message, recipientsOf } from '../messages';
import type { Audience } from './audience';
import type { Folded } from './foldMessages';

/** Each recipient of a message, in the group's order: who has entered the room since then has read it. */
export function readStatus(message: Message, readlogs: Folded['readlogMessages'], audience: Audience) {
  const named = recipientsOf(message);
  const target = named.length > 0 ? named : audience.userIdsBackup;
  return audience.members
    .filter(({ user_id }) => includesId(target, user_id))
    .map(({ user_id: id, user_name: name }) => {
      const hasRead = (readlogs.get(String(id)) ?? '') >= timeOf(message);
      return { id, name, isStaff: includesId(audience.staffUserIds, id), hasRead };
    });
}
