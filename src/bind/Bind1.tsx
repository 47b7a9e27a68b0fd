import { createRef } from 'react';
import { StyleSheet } from 'react-native';
import { read } from '../api';
import type { Routes } from '../shell';
import { grey, PasswordField, Text, type TextInputHandle, typography } from '../ui';
import { aboutEmailPhone, typeOfEmailPhone } from '../wizard';
import { ContinueButton, EmailPhoneField, ErrorLine, PlainButton, StepBar, StepField, WizardPage } from '../wizard';
import { BindStep, type BindStepState } from './BindStep';
import { knownAlready, register, type Registration } from './calls';
import { relationChoices } from './choices';
import { AgreementBar } from './components/AgreementBar';
import { ChoicePanel } from './components/ChoicePanel';
import type { BindWizardParams } from './shape';
import { bind1Pack, bindPack } from './texts';

interface Bind1State extends BindStepState, Registration {
  hidePassword: boolean;
  /** No control opens it at present. */
  panel: 'relations' | null;
}

const notQualified = 0;

function firstEntries({ parentEmail, parentData, userAccPassport, userAccPassword }: BindWizardParams) {
  if (parentEmail != null) return { first_name: 'Temp Parents Name', emailPhone: parentEmail, password: '' };
  return {
    first_name: parentData?.first_name ?? '',
    emailPhone: (parentData && userAccPassport) ?? '',
    password: userAccPassword ?? '',
  };
}

/** Registers a parent on the platform. A new address goes on to its code, a known one to its password. */
export class Bind1 extends BindStep<'Bind1', Bind1State> {
  static override animated = false;

  readonly screenName = 'Bind1';

  override state: Bind1State = {
    ...firstEntries(this.wizardContext),
    relation: '',
    sex: '',
    hidePassword: true,
    panel: null,
    exceptionText: '',
  };

  private readonly emailPhoneField = createRef<TextInputHandle>();
  private readonly passwordField = createRef<TextInputHandle>();

  override didMount(): void {
    if (this.wizardContext.parentEmail != null) this.send();
  }

  override _backPressed(): boolean {
    this.closeWizard();
    return true;
  }

  async _register(): Promise<void> {
    const { emailPhone } = this.state;
    const call = register(this.state);
    const response = await this.BindGatewayCall(this.begin(), call, (failure) => {
      if (failure.result !== notQualified) return this.showFailure(call, failure);
      this.showError(aboutEmailPhone(this.language, emailPhone) + bind1Pack[this.language].notQualified);
    });
    if (!response) return;
    this.showError('');
    const recipient = { emailPhone, theType: typeOfEmailPhone(emailPhone) };
    if (knownAlready.includes(response.result)) this.navigation.navigate('Bind2B', recipient);
    else this.navigation.navigate('Bind2A', { reg1Data: read.text(response.data), ...recipient });
  }

  private readonly send = (): void => void this.unlessRunning('register', () => this._register());

  private readonly endName = (byReturnKey: boolean): void => {
    const first_name = this.state.first_name.trim();
    this.setState({ first_name }, () => byReturnKey && first_name && this.focusNextEmpty());
  };

  private readonly onChecked = (exceptionText: string, byReturnKey: boolean): void =>
    this.setState({ exceptionText }, () => byReturnKey && this.focusNextEmpty());

  private focusNextEmpty(): void {
    if (this.state.emailPhone === '') this.focus(this.emailPhoneField);
    else if (this.state.password === '') this.focus(this.passwordField);
  }

  private readonly openAgreement = (page: Routes['UserAgreement']): void =>
    this.wizardContext.navigation.navigate('UserAgreement', page);

  render() {
    const { first_name, emailPhone, password, hidePassword, panel, exceptionText } = this.state;
    const texts = bind1Pack[this.language];
    return (
      <>
        <WizardPage root={this.root} title={bindPack[this.language].mainTitle} subtitle={texts.subTitle}>
          <StepBar stages={4} current={1} />
          <Text style={styles.note}>{texts.mustFill}</Text>
          <StepField
            placeholder={texts.parentName}
            value={first_name}
            onChangeText={(text) => this.setState({ first_name: text })}
            onEnd={this.endName}
            returnKeyType="done"
            autoComplete="off"
            autoCorrect={false}
          />
          <EmailPhoneField
            ref={this.emailPhoneField}
            value={emailPhone}
            onChange={(text) => this.setState({ emailPhone: text })}
            onChecked={this.onChecked}
          />
          <PasswordField
            ref={this.passwordField}
            placeholder={texts.password}
            value={password}
            onChangeText={(text) => this.setState({ password: text })}
            onBlur={() => this.setState({ password: password.trim() })}
            returnKeyType="done"
            hidden={hidePassword}
            onToggleHidden={() => this.setState({ hidePassword: !hidePassword })}
            eyeColor={this.root.themeColor}
          />
          <ErrorLine text={exceptionText} />
          <ContinueButton disabled={!first_name || !emailPhone || !password} onPress={this.send} />
          <PlainButton onPress={this.closeWizard} />
        </WizardPage>
        <AgreementBar onOpen={this.openAgreement} />
        {panel && (
          <ChoicePanel
            choices={relationChoices(this.language)}
            onChoose={(choice) => this.setState(choice)}
            onClose={() => this.setState({ panel: null })}
          />
        )}
      </>
    );
  }
}

const styles = StyleSheet.create({ note: { ...typography.small, color: grey.soft } });
