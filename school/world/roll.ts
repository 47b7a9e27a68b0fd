import type { World } from '.';
import type { Account } from './accounts';
import { classes, type SchoolClass, type Year } from './classes';
import { type Words, words } from './words';

/** The year that a `year_id` names; an empty one means the current year. */
export const yearWithId = (world: World, id: string): Year | undefined =>
  id === '' ? world.year : world.years.find((year) => year.id === id);

/** For tests and seeds, which name people by their login. */
export function accountNamed(world: World, login: string): Account {
  const account = world.accounts.find((one) => one.login === login);
  if (!account) throw new Error(`Nobody at the school is called ${login}.`);
  return account;
}

export const nameOf = (account: Account): Words => words(account.name, account.nameSimplified, account.nameEnglish);

/** A pupil's `student_id`: unlike the member id, so that mixing the two up is noticed. */
export const studentId = (pupil: Account) => String(Number(pupil.id) + 50_000);

const isIn = (account: Account, schoolClass: SchoolClass) =>
  account.inClass !== undefined && classes[account.inClass].id === (schoolClass.movedUpTo ?? schoolClass).id;

/** The pupils of a class of either year, in the order of their class numbers: by English name. */
export const pupilsOf = (world: World, schoolClass: SchoolClass): Account[] =>
  world.accounts
    .filter((account) => isIn(account, schoolClass))
    .sort((one, other) => one.nameEnglish.localeCompare(other.nameEnglish, 'en'));

/** All pupils of a year, class by class. */
export const allPupils = (world: World, year = world.year): Account[] =>
  year.classes.flatMap((schoolClass) => pupilsOf(world, schoolClass));

/** Nothing for staff, and for a year before the child came. */
export const classOf = (world: World, account: Account, year = world.year): SchoolClass | undefined =>
  year.classes.find((schoolClass) => isIn(account, schoolClass));

/** A pupil's number in the class, from 1. */
export function classNumber(world: World, pupil: Account, year = world.year): number | undefined {
  const schoolClass = classOf(world, pupil, year);
  return schoolClass && pupilsOf(world, schoolClass).indexOf(pupil) + 1;
}

/** Everybody who works at the school, its head included. */
export const allStaff = (world: World): Account[] => world.accounts.filter(({ kind }) => kind !== 'STUDENT');

/** The teachers of one of this year's classes. */
export const teachersOf = (world: World, schoolClass: SchoolClass): Account[] =>
  world.accounts.filter(({ teaches = [] }) => teaches.some((name) => classes[name].id === schoolClass.id));
