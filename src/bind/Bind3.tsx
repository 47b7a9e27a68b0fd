import { createRef } from 'react';
import type { ScrollView } from 'react-native';
import { type Id, isLost } from '../api';
import { dateText } from '../lib/dates';
import { keyValueStore } from '../platform/keyValueStore';
import { system } from '../platform/system';
import type { HeaderOptions, Operation, PlatformUser } from '../shell';
import { showDatePicker } from '../ui';
import { ContinueButton, ErrorLine, logoHeader } from '../wizard';
import { BindStep, type BindStepState } from './BindStep';
import { addMember, getUser, type Kid, loginKid, swap } from './calls';
import { backgroundChoices, gradeChoices, sexChoices } from './choices';
import { AccountFields } from './components/AccountFields';
import { AccountsPage } from './components/AccountsPage';
import { type Choice, ChoicePanel } from './components/ChoicePanel';
import { FamilyTiles } from './components/FamilyTiles';
import { familyLimit, familyOf, hasAccount, isPlausibleBirthday } from './family';
import type { BindContext } from './shape';
import { storeParent } from './storeParent';
import { bind3Pack } from './texts';

interface Bind3State extends BindStepState {
  /** The family's overview, or the form for one more account. */
  stage: 'preAdd' | 'add';
  /** An add may have been carried out, and the parent's record hasn't been fetched since. */
  isOutdated: boolean;
  /** Account code, "@" and school code. */
  userAccPassport: string;
  userAccPassword: string;
  /** No control opens a panel or the birthday picker at present, and no request takes what is chosen there. */
  panel: 'sexes' | 'gradeTypes' | 'backgrounds' | null;
  chosen: { sex: string; gradeType: string; bg_id: string };
  birthday: string;
}

const emptyForm = { userAccPassport: '@', userAccPassword: '' };

function kidOf({ initialView, kidData, kidToken }: BindContext): Kid | undefined {
  if (initialView !== 'Bind1' || !kidData || kidToken == null) return undefined;
  return { first_name: kidData.name, sex: kidData.sex, kid_token: kidToken };
}

const hasOverview = ({ initialView }: BindContext) => initialView === 'Bind1' || initialView === 'Bind3A';

/** Shows the school accounts of the parent's platform family, and adds further ones. */
export class Bind3 extends BindStep<'Bind3', Bind3State> {
  readonly screenName = 'Bind3';

  override state: Bind3State = {
    stage: hasOverview(this.wizardContext) ? 'preAdd' : 'add',
    isOutdated: false,
    ...emptyForm,
    exceptionText: '',
    panel: null,
    chosen: { sex: this.wizardContext.kidData?.sex ?? '', gradeType: '', bg_id: '3' },
    birthday: '',
  };

  private readonly page = createRef<ScrollView>();
  /** The child who is still to join the family unasked. */
  private newKid = kidOf(this.wizardContext);

  static override headerOptions(_navigation: unknown, context: BindContext): HeaderOptions {
    const close = { onPress: () => context.navigation.goBack() };
    return logoHeader(context.app.app.state, hasOverview(context) ? undefined : close);
  }

  private get texts() {
    return bind3Pack[this.language];
  }

  override didMount(): void {
    // The member who is signed in may be of another family than the parent who has just registered.
    const { initialView } = this.wizardContext;
    this.app.merge({ userAgreement: true, ...(initialView === 'Bind1' && { tamsaplumoAsyncStorage: {} }) });
    keyValueStore.setItem('ririrAvadUserAgreement', 'Y').catch(() => undefined);
    if (hasOverview(this.wizardContext)) void this.unlessRunning('overview', () => this.openOverview());
  }

  /** Shows the parent's family. A child with whom the wizard was opened joins it once. */
  private async openOverview(): Promise<void> {
    const operation = this.begin();
    if (!(await this.refresh(operation))) return;
    this.showError('');
    const kid = this.newKid;
    this.newKid = undefined;
    if (kid && (await this.addKid(operation, kid)) === 'lost') this.newKid = kid;
  }

  // Requests

  /** The parent's platform token. A member's may have come since the wizard was opened. */
  private get token(): string {
    return this.params.reg1Data || (this.root.tamsaplumoAsyncStorage.familyToken ?? '');
  }

  async _getUser(operation: Operation): Promise<PlatformUser | undefined> {
    return (await this.BindGatewayCall(operation, getUser(this.token)))?.data;
  }

  /** Fetches the parent's record anew. False when there is none with a family after it. */
  private async refresh(operation: Operation): Promise<boolean> {
    const parent = await this._getUser(operation);
    if (!parent || !(await this._setAsyncStorage(operation, parent))) return false;
    await this.setStateAsync({ isOutdated: false });
    if (familyOf(this.root).length > 0) return true;
    this.showFailure(getUser(this.token), { ok: false, reason: 'unreadable' });
    return false;
  }

  /** Proves the typed account. One that has a family already is refused, unless that is this one. */
  async _checkUser(operation: Operation): Promise<Kid | undefined> {
    const { userAccPassport, userAccPassword } = this.state;
    const call = loginKid(userAccPassport, userAccPassword);
    let hasFamily = false;
    const login = await this.BindGatewayCall(operation, call, (failure) => {
      hasFamily = failure.result === 1;
      this.showFailure(call, failure);
    });
    // An addition that got no response may have arrived, and the wizard have been closed since.
    const isThere = hasFamily && (await this.refresh(operation)) && hasAccount(familyOf(this.root), userAccPassport);
    if (isThere) await this.endAdd();
    const kid = login && (await this.BindGatewayCall(operation, getUser(login.data)));
    if (!kid) return undefined;
    return { first_name: kid.data.name, sex: kid.data.sex, kid_token: login.data };
  }

  /** "lost": no response came, so the child may have been added all the same. */
  async _addMember(operation: Operation, kid: Kid): Promise<'added' | 'refused' | 'lost'> {
    const call = addMember(this.token, kid, familyOf(this.root)[0]?.family_id ?? '');
    let outcome: 'refused' | 'lost' = 'refused';
    const response = await this.BindGatewayCall(operation, call, (failure) => {
      if (isLost(failure)) outcome = 'lost';
      this.showFailure(call, failure);
    });
    return response ? 'added' : outcome;
  }

  /** Returns that member's platform token. No control calls it at present. */
  async _swapMember(userId: Id): Promise<string | undefined> {
    const refused = () => this.tell(this.texts.apiNoResult);
    return (await this.BindGatewayCall(this.begin('swap'), swap(this.token, userId), refused))?.data;
  }

  _setAsyncStorage({ client }: Operation, parent: PlatformUser): Promise<boolean> {
    return storeParent(this.app, client, parent, this.token);
  }

  // Adding an account

  private get needsRecord(): boolean {
    return this.state.isOutdated || familyOf(this.root).length === 0;
  }

  private async addTypedAccount(): Promise<void> {
    const operation = this.begin();
    const { isOutdated, userAccPassport, userAccPassword } = this.state;
    if (this.needsRecord && !(await this.refresh(operation))) return;
    const isKnown = hasAccount(familyOf(this.root), userAccPassport);
    if (isOutdated && (isKnown || userAccPassword === '')) return this.endAdd();
    if (isKnown) return this.showError(this.texts.userExist);
    const kid = await this._checkUser(operation);
    if (kid) await this.addKid(operation, kid);
  }

  /** Once the add has gone out, the app must learn of the new member, also when the wizard closes meanwhile. */
  private async addKid({ client, isStale }: Operation, kid: Kid): Promise<'added' | 'refused' | 'lost'> {
    if (isStale()) return 'refused';
    const lasting: Operation = { client, isStale: () => !client.isCurrent() };
    const { length } = familyOf(this.root);
    const outcome = await this._addMember(lasting, kid);
    if (outcome === 'added') await this.setStateAsync(emptyForm);
    await this.setStateAsync({ isOutdated: outcome !== 'refused' });
    if (outcome === 'refused' || !(await this.refresh(lasting))) return outcome;
    if (outcome === 'lost' && familyOf(this.root).length === length) return 'lost';
    await this.endAdd();
    return 'added';
  }

  private async endAdd(): Promise<void> {
    const formOnly = !hasOverview(this.wizardContext);
    await this.setStateAsync({ ...emptyForm, exceptionText: '', stage: formOnly ? 'add' : 'preAdd' });
    if (formOnly) this.root.references.Account?._fetchUserGetAllMember(this.closeWizard);
  }

  private readonly openForm = (): void => {
    if (this.needsRecord) void this.unlessRunning('overview', () => this.reopen());
    else if (familyOf(this.root).length >= familyLimit) this.tell(this.texts.reachLimit);
    else this.setState({ stage: 'add' });
  };

  private async reopen(): Promise<void> {
    const showsNew = this.state.isOutdated || this.newKid !== undefined;
    await this.openOverview();
    if (!showsNew && !this.needsRecord) this.openForm();
  }

  private readonly closeForm = (): void => this.setState({ exceptionText: '', stage: 'preAdd' });

  private readonly chooseMember = (): void =>
    this.navigation.navigate('Bind4', { ...this.params, reg1Data: this.root.tamsaplumoAsyncStorage.familyToken ?? '' });

  // The child's details

  _setDate(): void {
    const { done: confirm, cancel } = this.texts;
    const date = this.state.birthday || dateText(new Date());
    const onConfirm = (birthday: string) => this.setState({ birthday }, () => this._validateBirthday());
    this.after(system.os === 'ios' ? 250 : 0, () => showDatePicker({ date, confirm, cancel, onConfirm }));
  }

  _validateBirthday(): void {
    if (isPlausibleBirthday(this.state.birthday, Date.now())) return;
    this.tell(this.texts.invalidDate, () => this.setState({ birthday: '' }));
  }

  _renderSexes() {
    return this.renderPanel('sex', sexChoices(this.language));
  }

  _renderGradeTypes() {
    return this.renderPanel('gradeType', gradeChoices);
  }

  _renderBackgrounds() {
    return this.renderPanel('bg_id', backgroundChoices(this.language));
  }

  private renderPanel(field: keyof Bind3State['chosen'], choices: Choice<string>[]) {
    const choose = (value: string) => this.setState(({ chosen }) => ({ chosen: { ...chosen, [field]: value } }));
    return <ChoicePanel choices={choices} onChoose={choose} onClose={() => this.setState({ panel: null })} />;
  }

  // Rendering

  private renderOverview() {
    return (
      <>
        <FamilyTiles root={this.root} onAdd={this.openForm} />
        <ErrorLine text={this.state.exceptionText} />
        <ContinueButton
          // Not the form's button, which may still show that it works.
          key="done"
          label={this.texts.done}
          disabled={familyOf(this.root).length <= 1}
          onPress={this.chooseMember}
        />
      </>
    );
  }

  private renderForm() {
    const { userAccPassport, userAccPassword, exceptionText, isOutdated } = this.state;
    return (
      <>
        <AccountFields
          passport={userAccPassport}
          password={userAccPassword}
          onChangePassport={(text) => this.setState({ userAccPassport: text })}
          onChangePassword={(text) => this.setState({ userAccPassword: text })}
          focus={this.focus}
          onComplete={() => this.page.current?.scrollToEnd()}
        />
        <ErrorLine text={exceptionText} />
        <ContinueButton
          disabled={userAccPassword === '' && !isOutdated}
          onPress={() => void this.unlessRunning('add', () => this.addTypedAccount())}
        />
      </>
    );
  }

  private get onBack(): (() => void) | undefined {
    const { initialView } = this.wizardContext;
    if (initialView === 'Bind3A') return this.closeWizard;
    return initialView === 'Bind1' && this.state.stage === 'add' ? this.closeForm : undefined;
  }

  render() {
    const { stage, panel } = this.state;
    return (
      <AccountsPage ref={this.page} root={this.root} initialView={this.wizardContext.initialView} onBack={this.onBack}>
        {stage === 'add' ? this.renderForm() : this.renderOverview()}
        {panel === 'sexes' && this._renderSexes()}
        {panel === 'gradeTypes' && this._renderGradeTypes()}
        {panel === 'backgrounds' && this._renderBackgrounds()}
      </AccountsPage>
    );
  }
}
