import { createRef } from 'react';
import { type Failed, logResponse, type Refused } from '../../api';
import type { HeaderOptions } from '../../shell';
import type { TextInputHandle } from '../../ui';
import { aboutEmailPhone, typeOfEmailPhone, WizardStep } from '../../wizard';
import { ContinueButton, EmailPhoneField, ErrorLine, PlainButton, StepBar, WizardPage } from '../../wizard';
import { sendReset } from './calls';
import { type PasswordContext, type PasswordWizard, stepHeader } from './shape';
import { password1Pack } from './texts';

interface Password1State {
  emailPhone: string;
  exceptionText: string;
}

const notRegistered = 0;

/** Asks for the account's e-mail address or phone number, and has a reset code sent there. */
export class Password1 extends WizardStep<PasswordWizard, 'Password1', Password1State> {
  readonly screenName = 'Password1';

  override state: Password1State = { emailPhone: this.wizardContext.emailPhone, exceptionText: '' };

  private readonly field = createRef<TextInputHandle>();

  static override headerOptions(_navigation: unknown, context: PasswordContext): HeaderOptions {
    return stepHeader(context, () => context.navigation.goBack());
  }

  _backPressed(): boolean {
    this.closeWizard();
    return true;
  }

  /** Also the next step's resend. A failure shows here in either case; its text is returned, too. */
  async _sendReset(done: () => void, emailPhone: string): Promise<string> {
    const { client, isStale } = this.begin('sendReset');
    // The same text a second time would be silent.
    this.setState({ exceptionText: '' });
    const response = await sendReset(client, emailPhone);
    logResponse('sendResetResult', response);
    if (isStale()) return '';
    const exceptionText = response.ok ? '' : this.explain(response, emailPhone);
    this.setState({ exceptionText }, response.ok ? done : undefined);
    return exceptionText;
  }

  private explain(response: Failed | Refused, emailPhone: string): string {
    if (response.result !== notRegistered) return this.failureText('sendReset', response);
    return aboutEmailPhone(this.language, emailPhone) + password1Pack[this.language].notQualified;
  }

  private readonly onContinue = (): void => {
    const { emailPhone } = this.state;
    const next = () => this.navigation.navigate('Password2', { emailPhone, theType: typeOfEmailPhone(emailPhone) });
    void this.unlessRunning('send', () => this.whileBusy(() => this._sendReset(next, emailPhone)));
  };

  private readonly onChecked = (exceptionText: string): void =>
    this.setState({ exceptionText }, () => exceptionText && this.focus(this.field));

  render() {
    const { emailPhone, exceptionText } = this.state;
    const texts = password1Pack[this.language];
    return (
      <WizardPage root={this.root} title={texts.mainTitle} subtitle={texts.subTitle}>
        <StepBar stages={3} current={1} />
        <EmailPhoneField
          ref={this.field}
          value={emailPhone}
          onChange={(text) => this.setState({ emailPhone: text })}
          onChecked={this.onChecked}
        />
        <ErrorLine text={exceptionText} />
        <ContinueButton disabled={emailPhone === ''} onPress={this.onContinue} />
        <PlainButton onPress={this.closeWizard} />
      </WizardPage>
    );
  }
}
