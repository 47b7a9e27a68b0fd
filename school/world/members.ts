import { sampleSettings } from '../../settings/sample';
import type { AppType } from '../../settings/types';
import type { World } from '.';
import type { Account } from './accounts';
import { attendancePhotoUrl } from './attendancePhotos';
import { classes } from './classes';
import { ownSchoolCode, schoolId, schoolName } from './settings';
import { type Language, nameRecord, type Words, words } from './words';

/** What someone who tries the app out can type into "Add Account": an account that no family has yet. */
export const toAdd = { userCode: 'newchild', schoolCode: ownSchoolCode };

/** Someone signed in to the family interface. */
export interface Member {
  account: Account;
  /** The school's code in the editions that have several; the account's name ends in "@" and this code. */
  schoolCode: string;
}

/** Finds the account that a typed name means: its login, its login at a school of the edition, or its address. */
export function findMember(world: World, typed: string, appType?: string): Member | undefined {
  const name = typed.toLowerCase();
  const byName = (login: string) => world.accounts.find((account) => account.login === login);
  const at = name.lastIndexOf('@');
  if (at < 0) return memberOf(byName(name), '');
  const schoolCode = name.slice(at + 1);
  const codes = [ownSchoolCode, ...schoolRows(appType).map((row) => row.schoolCode)];
  if (schoolCode !== '' && codes.includes(schoolCode)) {
    return memberOf(byName(name.slice(0, at)), schoolCode);
  }
  return memberOf(
    world.accounts.find((account) => account.email === name),
    '',
  );
}

/** The schools of one edition, or of all of them. */
const schoolRows = (appType?: string) =>
  (appType === undefined ? Object.values(sampleSettings.schools).flat() : sampleSettings.schools[appType as AppType]) ??
  [];

const memberOf = (account: Account | undefined, schoolCode: string): Member | undefined =>
  account && { account, schoolCode };

/** All member accounts of the person that this one belongs to. */
export function accountsOfPerson(world: World, account: Account): Account[] {
  return world.accounts.filter((other) => other === account || (account.email !== '' && other.email === account.email));
}

/** The id by which an account is switched to: unlike the member id, and made to be noticed when the two are mixed up. */
export const displayId = (account: Account) => `m${(Number(account.id) * 7919).toString(36)}`;

export const portrait = (origin: string, account: Account) => `${origin}/pictures/faces/${account.login}.png`;

const passport = ({ account, schoolCode }: Member) => account.login + (schoolCode && `@${schoolCode}`);

function nameOfSchool({ schoolCode }: Member): Words {
  const row = schoolRows().find((school) => schoolCode !== '' && school.schoolCode === schoolCode);
  return row ? words(row.zh_name, row.cn_name, row.english_name) : schoolName;
}

/** The signed-in member's record: what login, get_user and changeUser answer. */
export function memberRecord(world: World, member: Member, token: string, origin: string) {
  const { account } = member;
  const inClass = account.inClass && classes[account.inClass];
  return {
    access_token: token,
    id: account.id,
    display_id: displayId(account),
    account_id: `a${account.id}`,
    acc_passport: passport(member),
    name: account.name,
    name_english: account.nameEnglish,
    user_type: account.kind,
    user_school_img: portrait(origin, account),
    img: attendancePhotoUrl(world, account, origin),
    userAccEmail: account.email,
    school_id: schoolId,
    school: nameRecord(nameOfSchool(member)),
    school_info: {
      year_start_date: world.year.start,
      year_end_date: world.year.end,
      year_id: world.year.id,
      logo: `${origin}/pictures/logo.png`,
      setting: world.switches,
    },
    year_id: world.year.id,
    year: nameRecord(world.year.name),
    ...(inClass && {
      grade_id: inClass.grade.id,
      grade: nameRecord(inClass.grade.name),
      grade_type: inClass.grade.type,
      grade_type_id: inClass.grade.typeId,
      class_id: inClass.id,
      class: nameRecord(inClass.name),
      class_type: inClass.type.code,
    }),
    is_first_login: account.firstLogin ?? false,
  };
}

/** One row of the person's list of accounts. */
export function memberEntry(signedIn: Member, account: Account, origin: string, lang: Language) {
  const member = { ...signedIn, account };
  const inClass = account.inClass && classes[account.inClass];
  return {
    id: account.id,
    display_id: displayId(account),
    passport: passport(member),
    name: account.name,
    user_school_img: portrait(origin, account),
    user_type: account.kind === 'STUDENT' ? 'STUDENT' : 'STAFF',
    school: nameOfSchool(member)[lang],
    grade: inClass?.grade.name[lang] ?? '',
    class: inClass?.name[lang] ?? '',
    userAccEmail: account.email,
    current: account === signedIn.account ? 'Y' : 'N',
  };
}
