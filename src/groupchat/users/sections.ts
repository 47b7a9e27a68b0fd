import type { Id } from '../../api';
import { includesId } from '../messages';

interface SchoolMember {
  user_id: Id;
  name: string;
  photo_url: string;
  grade_name?: string;
  class_name?: string;
}

export interface RecipientsParams {
  /** What the recipients belong to. */
  title: string;
  /** "staff", and a key for each class. */
  userJson: Record<string, SchoolMember[]>;
  userIds: Id[];
  /** "groupMembers" hides the sections without recipients, and adds those who have left the school. */
  roomType?: string;
  userList?: { user_id: Id; name: string; user_school_img: string }[];
}

export interface RecipientSection {
  /** For the bar that stays at the top; those who have left have none. */
  title: string;
  heading: string;
  tiles: { name: string; photo: string }[];
}

const staffTitle = '教職員';

export function recipientSections(params: RecipientsParams): RecipientSection[] {
  const { userJson, userIds, roomType, userList = [] } = params;
  const sections = Object.entries(userJson).map(([key, members]) => {
    const title = key === 'staff' ? staffTitle : (members[0]?.grade_name ?? '') + (members[0]?.class_name ?? '');
    const listed = members.filter(({ user_id }) => includesId(userIds, user_id));
    const tiles = listed.map(({ name, photo_url }) => ({ name, photo: photo_url }));
    return { title: title || staffTitle, heading: `${title}(${tiles.length})`, tiles };
  });
  if (roomType !== 'groupMembers') return sections;

  const atSchool = Object.values(userJson).flatMap((members) => members.map(({ user_id }) => user_id));
  const existUserIds = userIds.filter((id) => includesId(atSchool, id));
  const leftCount = userIds.length - existUserIds.length;
  const letter = sections.length < 26 ? String.fromCharCode(65 + sections.length) : '';
  const left = {
    title: '',
    heading: `${letter}. 已離校群組成員(${leftCount})`,
    tiles: userList
      .filter(({ user_id }) => !includesId(existUserIds, user_id))
      .map(({ name, user_school_img }) => ({ name, photo: user_school_img })),
  };
  return [...sections.filter(({ tiles }) => tiles.length > 0), ...(leftCount > 0 ? [left] : [])];
}
