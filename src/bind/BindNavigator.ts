import type { ScreenProps } from '../shell';
import { Wizard, WizardRouter } from '../wizard';
import { Bind1 } from './Bind1';
import { Bind2A } from './Bind2A';
import { Bind2B } from './Bind2B';
import { Bind3 } from './Bind3';
import { Bind4 } from './Bind4';
import { BindWebView } from './BindWebView';
import type { BindWizard } from './shape';

class BindRouter extends WizardRouter<BindWizard, 'BindRouter'> {
  readonly screenName = 'BindRouter';

  _setRoute(): void {
    const params = { reg1Data: this.root.tamsaplumoAsyncStorage.familyToken ?? '', reg2Data: '' };
    switch (this.wizardContext.initialView) {
      case 'Bind1':
        return this.navigation.navigate('Bind1');
      case 'Bind3':
      case 'Bind3A':
        return this.navigation.navigate('Bind3', params);
      case 'Bind4':
        return this.navigation.navigate('Bind4', params);
    }
  }
}

/** The binding wizard: a parent registers on the kindergarten platform, adds school accounts and chooses one. */
export class BindNavigator extends Wizard<'BindNavigator', BindWizard> {
  readonly screenName = 'BindNavigator';

  private readonly former = this.root.tamsaplumoAsyncStorage;

  constructor(props: ScreenProps<'BindNavigator'>) {
    super(props, { BindRouter, Bind1, Bind2A, Bind2B, Bind3, Bind4, BindWebView });
  }

  /** The parent who has registered took the place of the member's platform record. Without a sign-in that returns. */
  override willUnmount(): void {
    super.willUnmount();
    const { initialView } = this.params;
    if (initialView === 'Bind1' && this.client().isCurrent()) this.app.merge({ tamsaplumoAsyncStorage: this.former });
  }
}
