import type { AddMemberParams } from './AddMember';
import type { Login } from './Login';
import type { FirstLoginParams } from './Login_FirstLogin';
import type { PlatformLoginParams } from './LoginTamsaPlumo';
import type { PasswordWizardParams } from './password/shape';

declare module '../shell/routes/types' {
  interface Routes {
    Login: NoParams;
    LoginTamsaPlumo: PlatformLoginParams;
    AddMember: AddMemberParams;
    Login_FirstLogin: FirstLoginParams;
    PasswordNavigator: PasswordWizardParams;
    PreviousLogins: NoParams;
  }

  interface LiveScreens {
    /** A closed sign-in screen still holds what was typed there; it no longer counts. */
    Login: Pick<Login, 'closed' | 'state' | 'setState' | '_startLoginRequest'>;
  }
}
