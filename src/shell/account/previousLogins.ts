import { type Id, read } from '../../api';
import { datetimeText } from '../../lib/dates';
import { parseJsonArray } from '../../lib/parseJsonArray';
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
  id: Id;
  accPassport: string;
  userType: string;
  userName: Names;
  userPhoto: string;
  schoolId: Id;
  schoolName: Names;
  yearId: Id | null;
  yearName: Names | null;
  gradeId: Id | null;
  gradeName: Names | null;
  gradeTypeId: Id | null;
  classId: Id | null;
  className: Names | null;
  classType: string | null;
}

function names({ name_zh: zh, name_cn: cn, name_english: english }: NameRecord): Names {
  if (!zh && !cn && !english) throw new Error('The sign-in record lacks a name.');
  return { zh, cn, english };
}

function previousLogin(session: FamilySession, date: Date): PreviousLogin {
  const pupil = isStaff(session) ? null : session;
  return {
    date: datetimeText(date),
    id: session.id,
    accPassport: session.acc_passport,
    userType: session.user_type,
    userName: { zh: session.name, cn: session.name, english: session.name_english },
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

const inOrder = serialQueue();

/** Remembers a sign-in on this device, once for each member, photo, year, grade and class. Failures are ignored. */
export const rememberLogin = (session: FamilySession): Promise<void> =>
  inOrder(async () => {
    const stored = JSON.parse((await keyValueStore.getItem(loginsKey)) ?? '[]') as (PreviousLogin & {
      accessToken?: string;
    })[];
    // Earlier versions kept the token beside each sign-in.
    const logins: PreviousLogin[] = stored.map(({ accessToken: _, ...login }) => login);
    const login = previousLogin(session, new Date());
    if (!logins.some((known) => identity(known) === identity(login))) logins.push(login);
    await keyValueStore.setItem(loginsKey, JSON.stringify(logins));
  }).catch(() => undefined);

const storedNames = read.recordOrEmpty({ zh: read.text, cn: read.text, english: read.text });

const listedLogin = read.record({
  date: read.text,
  accPassport: read.text,
  userType: read.text,
  userPhoto: read.text,
  userName: storedNames,
  schoolName: storedNames,
  gradeName: storedNames,
  className: storedNames,
  classType: read.text,
});

/** What is shown of a remembered sign-in; whatever it lacks is empty. */
export type ListedLogin = read.Read<typeof listedLogin>;

/** The remembered sign-ins, the oldest first; none when they can't be read. */
export async function listLogins(): Promise<ListedLogin[]> {
  const stored = await keyValueStore.getItem(loginsKey).catch(() => null);
  return read.list(listedLogin)(parseJsonArray(stored));
}

/** The name under which a login's password is remembered. */
const loginKey = (passport: string): string => passport.toLowerCase().replace('@', '_at_');

/** Remembers the password typed for a login, in the device's credential store and nowhere else. */
export const rememberPassword = (passport: string, password: string): Promise<void> =>
  inOrder(async () => {
    const passwords = JSON.parse((await secureStore.getItem(passwordsName)) ?? '{}') as Record<string, string>;
    await secureStore.setItem(passwordsName, JSON.stringify({ ...passwords, [loginKey(passport)]: password }));
  }).catch(() => undefined);
