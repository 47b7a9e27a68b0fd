import type { Id } from '../api';
import { appLifeCycle } from '../platform/appState';
import { type FamilyPermit, type HeaderOptions, isSchoolAccount, type Operation, type PlatformUser } from '../shell';
import { logoHeader, StepBar, type StepNavigation, WizardPage } from '../wizard';
import { BindStep, type BindStepState } from './BindStep';
import { getUser, swap } from './calls';
import { Description } from './components/Description';
import { FamilyTiles } from './components/FamilyTiles';
import { familyOf } from './family';
import type { BindContext, BindWizard } from './shape';
import { bind4Pack, bindPack } from './texts';

/** A registration ends with a member. Where there is none to choose, it needs a way back to add one. */
const isDeadEnd = ({ initialView, app: wizard }: BindContext) =>
  initialView === 'Bind1' && !familyOf(wizard.app.state).some(isSchoolAccount);

/** Lets the person choose the member with whom the app goes on. It shows no error text. */
export class Bind4 extends BindStep<'Bind4', BindStepState> {
  readonly screenName = 'Bind4';

  override state: BindStepState = { exceptionText: '' };

  static override headerOptions(navigation: StepNavigation<BindWizard, 'Bind4'>, context: BindContext): HeaderOptions {
    const { initialView } = context;
    const back = { onPress: () => (initialView === 'Bind4' ? context.navigation : navigation).goBack() };
    return logoHeader(context.app.app.state, initialView !== 'Bind1' || isDeadEnd(context) ? back : undefined);
  }

  override _backPressed(): boolean {
    if (isDeadEnd(this.wizardContext)) this.navigation.goBack();
    return true;
  }

  async _swapMember(operation: Operation, userId: Id): Promise<string | undefined> {
    return (await this.BindGatewayCall(operation, swap(this.params.reg1Data, userId)))?.data;
  }

  async _getUser(operation: Operation, token: string): Promise<PlatformUser | undefined> {
    return (await this.BindGatewayCall(operation, getUser(token)))?.data;
  }

  private async signInAs(targetUserId: Id): Promise<void> {
    const operation = this.begin();
    const familyToken = await this._swapMember(operation, targetUserId);
    const user = familyToken && (await this._getUser(operation, familyToken));
    if (!user) return;
    // Until the sign-in closes the wizard: one more tap on this tile would return to the stored member.
    this.holdBusy();
    const { reg1Data } = this.params;
    const former = this.root.tamsaplumoAsyncStorage;
    const chosen = { ...user, familyToken };
    this.navigation.setParams({ reg1Data: familyToken });
    await this.app.mergeAsync({ tamsaplumoAsyncStorage: chosen });
    // A sign-in has replaced the record by the time it closes the wizard.
    const putBack = this.keep(() => {
      if (this.root.tamsaplumoAsyncStorage !== chosen) return;
      this.navigation.setParams({ reg1Data });
      this.app.merge({ tamsaplumoAsyncStorage: former });
    });
    const { references, deviceId, region, language } = this.root;
    references.Router?._convertToZurerAziradToken(familyToken, deviceId, region, language);
    // A sign-in that was put off for want of a connection leaves the wizard open: on the app's return, taps count again.
    await new Promise<void>((resolve) => this.keep(appLifeCycle.onChange((state) => state === 'active' && resolve())));
    putBack();
  }

  private readonly choose = ({ permit_user }: FamilyPermit): void => {
    // The tiles still take taps while the wizard slides out.
    if (this.closed) return;
    const isSignedIn = permit_user === this.root.tamsaplumoAsyncStorage.id;
    void this.unlessRunning('choice', () => (isSignedIn ? this.startUpAgain() : this.signInAs(permit_user)));
  };

  render() {
    const { initialView } = this.wizardContext;
    const texts = bind4Pack[this.language];
    const hasHead = initialView === 'Bind1' || initialView === 'Bind3';
    return (
      <WizardPage root={this.root} title={bindPack[this.language].mainTitle} subtitle={hasHead && texts.subTitle}>
        {initialView === 'Bind1' && <StepBar stages={4} current={4} />}
        <Description text={texts.description} />
        <FamilyTiles root={this.root} onChoose={this.choose} />
      </WizardPage>
    );
  }
}
