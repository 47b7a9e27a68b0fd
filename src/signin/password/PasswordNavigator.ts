import type { ScreenProps } from '../../shell';
import { Wizard, WizardRouter } from '../../wizard';
import { Password1 } from './Password1';
import { Password2 } from './Password2';
import { Password3 } from './Password3';
import type { PasswordWizard } from './shape';

class PasswordRouter extends WizardRouter<PasswordWizard, 'PasswordRouter'> {
  readonly screenName = 'PasswordRouter';

  _setRoute(): void {
    this.navigation.navigate(this.wizardContext.initialView);
  }
}

/** The password wizard: resets or changes the password of an account on the kindergarten platform. */
export class PasswordNavigator extends Wizard<'PasswordNavigator', PasswordWizard> {
  readonly screenName = 'PasswordNavigator';

  constructor(props: ScreenProps<'PasswordNavigator'>) {
    super(props, { PasswordRouter, Password1, Password2, Password3 });
  }
}
