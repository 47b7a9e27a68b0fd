import * as read from '../api/read';
import type { LanguageCode } from '../lib/languages';
import { sameId } from '../lib/sameId';
import type { RegionCode } from '../platform/settings';

/** A name in the three languages, as the family interface sends it. */
export const nameRecord = read.recordOrEmpty({ name_zh: read.text, name_cn: read.text, name_english: read.text });
export type NameRecord = read.Read<typeof nameRecord>;

/** One switch a feature, "ON" or "OFF"; a missing one is off. Ask with `isSwitchedOn`. */
const schoolSettings = read.dictionary(read.text);

const schoolYearInfo = read.recordOrEmpty({
  year_start_date: read.text,
  year_end_date: read.text,
  year_id: read.id,
  logo: read.text,
  /** The home screen's banner; many schools have none. */
  banner: read.text,
  setting: schoolSettings,
});
export type SchoolYearInfo = read.Read<typeof schoolYearInfo>;

export type SchoolYear = Pick<SchoolYearInfo, 'year_start_date' | 'year_end_date'>;

/** A bound that the school hasn't set is not applied. */
export const isInYear = ({ year_start_date: first, year_end_date: last }: SchoolYear, day: string): boolean =>
  day >= first && (last === '' || day <= last);

/** The fields of a member's record. Those of grade and class are empty for staff. */
export const sessionFields = {
  access_token: read.text,
  id: read.id,
  display_id: read.id,
  account_id: read.id,
  acc_passport: read.text,
  name: read.text,
  name_english: read.text,
  /** "STUDENT" for a pupil's account, which the family uses; anything else is staff. */
  user_type: read.text,
  user_school_img: read.text,
  /** The member's photo in the attendance system. */
  img: read.text,
  userAccEmail: read.text,
  /** "-" when the member has nothing on the kindergarten platform. */
  resource_status: read.text,
  school_id: read.id,
  school: nameRecord,
  school_info: schoolYearInfo,
  year_id: read.id,
  year: nameRecord,
  grade_id: read.id,
  grade: nameRecord,
  grade_type: read.text,
  grade_type_id: read.id,
  class_id: read.id,
  class: nameRecord,
  class_type: read.text,
};

/** A response signs nobody in without a token. */
export const familySession = read.record({ ...sessionFields, access_token: read.required(read.text) });

/** The signed-in member. An empty `access_token` means that nobody is signed in. */
export type FamilySession = read.Read<typeof familySession>;

/** A member of the person's family on the kindergarten platform. An adult's fields about a pupil are empty. */
const familyPermit = read.record({
  family_id: read.id,
  owner: read.id,
  permit_user: read.id,
  permit_user_name: read.text,
  permit_user_sex: read.text,
  permit_img: read.text,
  permit_bg_id: read.number,
  permit_kid: read.id,
  permit_kid_acc: read.text,
  permit_school_id: read.id,
  permit_grade_type: read.text,
  display_id: read.id,
  relation: read.text,
  relation_id: read.number,
  status: read.text,
});
export type FamilyPermit = read.Read<typeof familyPermit>;

/** Whether a family entry is an active account at a school; the owner's own entry never is. */
export const isSchoolAccount = (entry: FamilyPermit): boolean =>
  !sameId(entry.owner, entry.permit_user) &&
  entry.permit_school_id !== '' &&
  entry.permit_kid_acc !== '' &&
  entry.status === 'VALID';

/** A user of the kindergarten platform. */
export const platformUserRecord = read.record({
  id: read.id,
  /** Of a child's account: the member id by which families name it. */
  token_uid: read.id,
  name: read.text,
  /** "F" for female. */
  sex: read.text,
  family: read.list(familyPermit),
  family_id: read.id,
});
export type PlatformUser = read.Read<typeof platformUserRecord>;

/** The person's platform record with the platform token; an empty record when no such token could be had. */
export type TamsaPlumoSession = Partial<PlatformUser & { familyToken: string }>;

/** One member account of the signed-in person: a child, or a staff role. */
export const memberEntry = read.record({
  id: read.id,
  display_id: read.id,
  passport: read.text,
  name: read.text,
  user_school_img: read.text,
  /** Goes before `user_school_img` where the member is shown large. */
  img: read.text,
  user_type: read.text,
  school: read.text,
  grade: read.text,
  class: read.text,
  userAccEmail: read.text,
  /** "Y" on the signed-in member's entry. */
  current: read.text,
});
export type MemberEntry = read.Read<typeof memberEntry>;

/** The sign-in that the maker's apps share with each other. */
export interface SharedLoginInfo {
  token: string;
  language: LanguageCode;
  region: RegionCode;
  uuid: string;
}

/** The sender's fields of a chat push, kept whole. */
export interface ChatPushData {
  message_id?: string;
  payload?: string;
  topic?: string;
  user_id?: string;
  title?: string;
  body?: string;
  [field: string]: unknown;
}

/** What every sign-out leaves behind. */
export const emptyFamilySession: FamilySession = read.record(sessionFields)({});

export const isSignedIn = (session: FamilySession): boolean => Boolean(session.access_token);

export const isStaff = (session: FamilySession): boolean => session.user_type !== 'STUDENT';

/** A pupil's account, which the parents use. Unlike `isStaff`, it takes the member's type in upper or lower case. */
export const isParent = (session: FamilySession): boolean => session.user_type.toUpperCase() === 'STUDENT';

/** Whether the school has switched a feature on. */
export const isSwitchedOn = (session: FamilySession, feature: string): boolean =>
  session.school_info.setting[feature]?.toUpperCase() === 'ON';
