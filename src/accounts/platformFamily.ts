import { sameId } from '../lib/sameId';
import { isSchoolAccount, memberEntry, type MemberEntry, type RootState, type Routes } from '../shell';

/** Opens the binding wizard on its form for one more school account. */
export const addInWizard: Routes['BindNavigator'] = {
  initialView: 'Bind3',
  kidData: { name: '', sex: '' },
  kidToken: '',
  parentEmail: null,
  userAccPassport: '',
  userAccPassword: '',
  parentData: null,
  parentToken: null,
};

type Root = Pick<RootState, 'useNewLogin' | 'tamsaplumoAsyncStorage' | 'asyncMemberStorage'>;

/** The school accounts of the platform family that the member list lacks. Without a `user_type` they get no badge. */
export function furtherMembers({ useNewLogin, tamsaplumoAsyncStorage, asyncMemberStorage }: Root): MemberEntry[] {
  if (!useNewLogin) return [];
  return (tamsaplumoAsyncStorage.family ?? [])
    .filter((entry) => isSchoolAccount(entry) && !asyncMemberStorage.some(({ id }) => sameId(id, entry.permit_kid)))
    .map((entry) =>
      memberEntry({
        id: entry.permit_kid,
        display_id: entry.display_id,
        passport: entry.permit_kid_acc,
        name: entry.permit_user_name,
        user_school_img: entry.permit_img,
      }),
    );
}
