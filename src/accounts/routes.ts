import type { Account } from './Account';
import type { AccountEditParams } from './passwordPages';

declare module '../shell/routes/types' {
  interface Routes {
    Account: NoParams;
    AccountEdit: AccountEditParams;
  }

  interface LiveScreens {
    Account: Pick<Account, '_fetchUserGetAllMember' | '_changePassword'>;
  }
}
