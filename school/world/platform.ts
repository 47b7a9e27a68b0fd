import type { World } from '.';
import type { Account, Parent } from './accounts';
import { classes } from './classes';
import { displayId, portrait } from './members';
import { schoolId } from './settings';

/** Someone signed in to the kindergarten platform: with a parent's own account, or with one of the school. */
export interface PlatformUser {
  parent?: Parent;
  account?: Account;
}

/** The parent whom an account of the school is bound to, if there is one. */
export const parentOf = (world: World, account: Account): Parent | undefined =>
  world.parents.find((parent) => account.email !== '' && parent.email === account.email);

export const childrenOf = (world: World, parent: Parent) =>
  world.accounts.filter((account) => account.kind === 'STUDENT' && account.email === parent.email);

export const familyId = (parent: Parent) => `f${parent.id}`;

const permit = (parent: Parent) => ({
  family_id: familyId(parent),
  owner: parent.id,
  permit_user: parent.id,
  permit_user_name: parent.name,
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

/** The platform's record of a user: what "/user/get" answers. */
export function platformRecord(world: World, { parent, account }: PlatformUser, origin: string) {
  const family = parent && [
    permit(parent),
    ...childrenOf(world, parent).map((child) => ({
      ...permit(parent),
      permit_user: `u${child.id}`,
      permit_user_name: child.name,
      permit_user_sex: child.sex,
      permit_img: portrait(origin, child),
      permit_bg_id: child.sex === 'F' ? 2 : 1,
      permit_kid: child.id,
      permit_kid_acc: child.login,
      permit_school_id: schoolId,
      permit_grade_type: child.inClass ? classes[child.inClass].grade.type : null,
      display_id: displayId(child),
      relation: 'CHILD',
      relation_id: 7,
    })),
  ];
  const person = account ?? parent;
  return {
    id: parent?.id ?? `u${account?.id}`,
    // An account of the school carries its member id, by which a family's list names its children.
    token_uid: person?.id,
    name: person?.name,
    sex: person?.sex,
    family: family ?? [],
    family_id: parent ? familyId(parent) : '',
  };
}
