import type { LanguageCode } from '../lib/languages';
import type { RegionCode } from '../platform/settings';

/** A name in the three languages, as the family interface sends it. */
export interface NameRecord {
  name_zh: string;
  name_cn: string;
  name_english: string;
}

/** One switch a feature, "ON" or "OFF"; a missing one is off. Ask with `isSwitchedOn`. */
export type SchoolSettings = Partial<Record<string, string>>;

export interface SchoolYearInfo {
  year_start_date: string;
  year_end_date: string;
  year_id: string;
  logo: string;
  /** The home screen's banner; many schools have none. */
  banner?: string | null;
  setting: SchoolSettings;
}

/** The signed-in member. An empty `access_token` means that nobody is signed in. */
export interface FamilySession {
  access_token: string;
  acc_passport: string;
  name: string;
  display_id: string;
  user_school_img: string;
  school: NameRecord;
  id?: string;
  account_id?: string;
  name_english?: string;
  /** "STUDENT" for a pupil's account, which the family uses; anything else is staff. */
  user_type?: string;
  /** The member's photo in the attendance system. */
  img?: string | null;
  userAccEmail?: string | null;
  /** "-" when the member has nothing on the kindergarten platform. */
  resource_status?: string;
  school_id?: string;
  school_info?: SchoolYearInfo;
  year_id?: string;
  year?: NameRecord;
  grade_id?: string;
  grade?: NameRecord;
  grade_type?: string;
  grade_type_id?: string;
  class_id?: string;
  class?: NameRecord;
  class_type?: string;
}

/** A member of the person's family on the kindergarten platform. */
export interface FamilyPermit {
  family_id: string;
  owner: string;
  permit_user: string;
  permit_user_name: string;
  permit_user_sex: string;
  permit_img: string;
  permit_bg_id: number;
  permit_kid: string | null;
  permit_kid_acc: string | null;
  permit_school_id: string | null;
  permit_grade_type: string | null;
  display_id: string | null;
  relation: string;
  relation_id: number;
  status: string;
}

/** The person's record on the kindergarten platform; an empty record when no platform token could be had. */
export interface TamsaPlumoSession {
  id?: string;
  family?: FamilyPermit[];
  family_id?: string;
  /** The platform token. */
  familyToken?: string;
}

/** One member account of the signed-in person: a child, or a staff role. */
export interface MemberEntry {
  id: string;
  display_id: string;
  passport: string;
  name: string;
  user_school_img: string;
  /** Goes before `user_school_img` where the member is shown large. */
  img?: string | null;
  user_type: string;
  school: string;
  grade: string;
  class: string;
  userAccEmail: string;
  /** "Y" on the signed-in member's entry. */
  current: string;
}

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
export const emptyFamilySession: FamilySession = {
  access_token: '',
  acc_passport: '',
  name: '',
  display_id: '',
  user_school_img: '',
  school: { name_zh: '', name_cn: '', name_english: '' },
};

export const isSignedIn = (session: FamilySession): boolean => Boolean(session.access_token);

export const isStaff = (session: FamilySession): boolean => session.user_type !== 'STUDENT';

/** Whether the school has switched a feature on. */
export const isSwitchedOn = (session: FamilySession, feature: string): boolean =>
  String(session.school_info?.setting?.[feature] ?? '').toUpperCase() === 'ON';
