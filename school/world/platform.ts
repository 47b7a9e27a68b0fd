import type { Slice, World } from '.';
import type { Account, Parent } from './accounts';
import { classes } from './classes';
import { displayId, portrait } from './members';
import { ownSchoolCode, schoolId } from './settings';

/** Someone signed in to the kindergarten platform: with a parent's own account, or with one of the school. */
export interface PlatformUser {
  parent?: Parent;
  account?: Account;
}

/** The parent whom an account of the school is bound to, if there is one. */
export const parentOf = (world: World, account: Account): Parent | undefined =>
  world.parents.find((parent) => account.email !== '' && parent.email === account.email);

export const accountsOf = (world: World, parent: Parent) =>
  world.accounts.filter(({ email }) => email === parent.email);

export const childrenOf = (world: World, parent: Parent) =>
  accountsOf(world, parent).filter(({ kind }) => kind === 'STUDENT');

/** The id of a school's account on the platform. */
export const platformId = (account: Account) => `u${account.id}`;

export const familyId = (parent: Parent) => `f${parent.id}`;

const permit = (parent: Parent) => ({
  family_id: familyId(parent),
  owner: parent.id,
  permit_user: parent.id,
  permit_user_name: parent.name as string | null,
  permit_user_sex: parent.sex,
  permit_img: '',
  permit_bg_id: 1,
  permit_kid: null as string | null,
  permit_kid_acc: null as string | null,
  permit_school_id: null as string | null,
  permit_grade_type: null as string | null,
  display_id: null as string | null,
  relation: parent.sex === 'F' ? 'MOTHER' : 'FATHER',
  relation_id: parent.sex === 'F' ? 2 : 1,
  status: 'VALID',
});

type Permit = ReturnType<typeof permit>;

declare module '.' {
  interface World {
    familyEntries: Record<string, Partial<Permit>[]>;
  }
  interface Situation {
    /** Entries without an account of this school, by the parent's address: what differs from a child elsewhere. */
    familyEntries?: Record<string, Partial<Permit>[]>;
  }
}

export const slice: Slice<'familyEntries'> = { familyEntries: (situation) => ({ ...situation.familyEntries }) };

const asChild = { relation: 'CHILD', relation_id: 7 };

const accountPermit = (parent: Parent, account: Account, origin: string): Permit => ({
  ...permit(parent),
  permit_user: platformId(account),
  permit_user_name: account.name,
  permit_user_sex: account.sex,
  permit_img: portrait(origin, account),
  permit_bg_id: account.sex === 'F' ? 2 : 1,
  permit_kid: account.id,
  permit_kid_acc: `${account.login}@${ownSchoolCode}`,
  permit_school_id: schoolId,
  permit_grade_type: account.inClass ? classes[account.inClass].grade.type : null,
  display_id: displayId(account),
  ...(account.kind === 'STUDENT' ? asChild : { relation: 'OTHER', relation_id: 8 }),
});

const childElsewhere = (parent: Parent, index: number): Permit => ({
  ...permit(parent),
  ...asChild,
  permit_user: `u${9001 + index}`,
  permit_kid: String(9001 + index),
  permit_kid_acc: `pupil${9001 + index}@willow`,
  permit_school_id: '99',
});

/** The platform's record of a user: what "/user/get" answers. */
export function platformRecord(world: World, { parent, account }: PlatformUser, origin: string) {
  const family = parent && [
    permit(parent),
    ...accountsOf(world, parent).map((member) => accountPermit(parent, member, origin)),
    ...(world.familyEntries[parent.email] ?? []).map((entry, index) => ({
      ...childElsewhere(parent, index),
      ...entry,
    })),
  ];
  const person = account ?? parent;
  return {
    id: account ? platformId(account) : parent?.id,
    // An account of the school carries its member id, by which a family's list names its children.
    token_uid: person?.id,
    name: person?.name,
    sex: person?.sex,
    family: family ?? [],
    family_id: parent ? familyId(parent) : '',
  };
}
