import { settings } from '../platform/settings';
import type { ConversationInfo } from './calls';
import { isParent, takesPart } from './conversation';

const faceCrop = '?x-oss-process=face';

/** The back end's stock portraits of staff come with the sexes swapped. */
export function staffPhoto(url: string): string {
  if (url === `${settings.storageHost}/assets/resources/resource/uploadfiles/upload/${faceCrop}`) {
    return `${settings.assetsHost}/images/common/student_list/female.jpg`;
  }
  const swapped = url.includes('female') ? url.replace('female', 'male') : url.replace('male', 'female');
  return swapped.replace(faceCrop, '');
}

/** The details as a room gets them. */
export const infoOf = (details: ConversationInfo): ConversationInfo => ({
  ...details,
  group_member: details.group_member
    .filter(takesPart)
    .map((member) =>
      isParent(member) ? member : { ...member, tag: 'TEACHER', user_photo: staffPhoto(member.user_photo) },
    ),
});

/** The object storage's reduced copy of a picture. */
export const thumbnailOf = (url: string): string => `${url}!small`;

export const smallPhoto = (url: string): string =>
  url.startsWith(`${settings.storageHost}/`) ? thumbnailOf(url) : url;
