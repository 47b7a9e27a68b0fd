import { datetimeText } from '../../lib/dates';
import { serialQueue } from '../../lib/serialQueue';
import { keyValueStore } from '../../platform/keyValueStore';
import { secureStore } from '../../platform/secureStore';
import type { FamilySession, NameRecord } from '../records';
import { isStaff } from '../records';

const loginsKey = 'zurerAziradPreviousLogins';
const passwordsName = 'zurerAziradPreviousPasswords';

interface Names {
  zh: string;
  cn: string;
  english: string;
}

/** One remembered sign-in of this device. It holds no token. */
export interface PreviousLogin {
  date: string;
  id: string | undefined;
  accPassport: string;
  userType: string | undefined;
  userName: Names;
  userPhoto: string;
  schoolId: string | undefined;
  schoolName: Names;
  yearId: string | null;
  yearName: Names | null;
  gradeId: string | null;
  gradeName: Names | null;
  gradeTypeId: string | null;
  classId: string | null;
  className: Names | null;
  classType: string | null;
}

function names(record: NameRecord | undefined): Names {
  if (!record) throw new Error('The sign-in record lacks a name.');
  return { zh: record.name_zh, cn: record.name_cn, english: record.name_english };
}

function previousLogin(session: FamilySession, date: Date): PreviousLogin {
  const pupil = isStaff(session) ? null : session;
  return {
    date: datetimeText(date),
    id: session.id,
    accPassport: session.acc_passport,
    userType: session.user_type,
    userName: { zh: session.name, cn: session.name, english: session.name_english ?? '' },
    userPhoto: session.user_school_img,
    schoolId: session.school_id,
    schoolName: names(session.school),
    yearId: pupil?.year_id ?? null,
    yearName: pupil && names(pupil.year),
    gradeId: pupil?.grade_id ?? null,
    gradeName: pupil && names(pupil.grade),
    gradeTypeId: pupil?.grade_type_id ?? null,
    classId: pupil?.class_id ?? null,
    className: pupil && names(pupil.class),
    classType: pupil?.class_type ?? null,
  };
}

/** What tells one remembered sign-in from another. */
const identity = (login: PreviousLogin) =>
  JSON.stringify([login.id, login.userPhoto, login.yearId, login.gradeId, login.classId]);

const inTurn = serialQueue();

/** Remembers a sign-in on this device, once for each member, photo, year, grade and class. Failures are ignored. */
export const rememberLogin = (session: FamilySession): Promise<void> =>
  inTurn(async () => {
    const stored = JSON.parse((await keyValueStore.getItem(loginsKey)) ?? '[]') as (PreviousLogin & {
      accessToken?: string;
    })[];
    // Earlier versions kept the token beside each sign-in.
    const logins: PreviousLogin[] = stored.map(({ accessToken: _, ...login }) => login);
    const login = previousLogin(session, new Date());
    if (!logins.some((known) => identity(known) === identity(login))) logins.push(login);
    await keyValueStore.setItem(loginsKey, JSON.stringify(logins));
  }).catch(() => undefined);

/** The name under which a login's password is remembered. */
export const loginKey = (passport: string): string => passport.toLowerCase().replace('@', '_at_');

/** Remembers the password typed for a login, in the device's credential store and nowhere else. */
export const rememberPassword = (passport: string, password: string): Promise<void> =>
  inTurn(async () => {
    const passwords = JSON.parse((await secureStore.getItem(passwordsName)) ?? '{}') as Record<string, string>;
    await secureStore.setItem(passwordsName, JSON.stringify({ ...passwords, [loginKey(passport)]: password }));
  }).catch(() => undefined);
