import { createRef } from 'react';
import { Keyboard } from 'react-native';
import { Countdown } from '../../lib/countdown';
import { codeLength } from '../../lib/emailRule';
import type { Client, HeaderOptions } from '../../shell';
import { PasswordField, type TextInputHandle } from '../../ui';
import { codeInstruction, type StepNavigation } from '../../wizard';
import { CodeField, ContinueButton, ErrorLine, PlainButton, ResendButton, StepBar, WizardPage } from '../../wizard';
import { resetPassword } from './calls';
import { PasswordStep } from './PasswordStep';
import { minPasswordLength, type PasswordContext, type PasswordWizard, stepHeader } from './shape';
import { password2Pack } from './texts';

interface Password2State {
  /** False while the step asks for the code. */
  isPassword: boolean;
  vcode: string;
  password: string;
  /** Seconds until the code can be asked for again. */
  timeLeft: number;
  hidePassword: boolean;
  exceptionText: string;
}

const wrongCode = 0;

/** Asks for the code, then for the new password. Both go out together, so a wrong code shows only then. */
export class Password2 extends PasswordStep<'Password2', Password2State> {
  readonly screenName = 'Password2';

  override state: Password2State = {
    isPassword: false,
    vcode: '',
    password: '',
    timeLeft: 0,
    hidePassword: true,
    exceptionText: '',
  };

  private readonly codeField = createRef<TextInputHandle>();
  private readonly countdown = new Countdown((timeLeft) => this.setState({ timeLeft }));

  static override headerOptions(
    navigation: StepNavigation<PasswordWizard, 'Password2'>,
    context: PasswordContext,
  ): HeaderOptions {
    return stepHeader(context, () => navigation.goBack());
  }

  private get texts() {
    return password2Pack[this.language];
  }

  override didMount(): void {
    this._startTimer();
    this.after(550, () => this.codeField.current?.focus());
  }

  override willUnmount(): void {
    this._stopTimer();
  }

  _backPressed(): boolean {
    return true;
  }

  _startTimer(): void {
    this.countdown.start(60);
  }

  _stopTimer(): void {
    this.countdown.stop();
  }

  async _resetPassword(done: () => void): Promise<void> {
    const { vcode, password } = this.state;
    const reset = (client: Client) => resetPassword(client, this.params.emailPhone, vcode, password);
    const { result } = await this.sendPassword('resetPassword', vcode, reset, done);
    if (result === wrongCode) this.setState({ isPassword: false });
  }

  private readonly onContinue = (): void => {
    if (!this.state.isPassword) return this.setState({ isPassword: true, exceptionText: '' });
    // Android would else hand the focus to the code field when that returns, which empties it.
    Keyboard.dismiss();
    const done = () => this.tell(this.texts.pleaseUseNewPassword, this.closeWizard);
    void this.unlessRunning('reset', () => this._resetPassword(done));
  };

  private readonly resend = (): void => {
    const sent = () => {
      if (!this.closed) this.tell(codeInstruction(this.language, this.params));
    };
    const send = async () => {
      this.setState({ exceptionText: '' });
      const exceptionText = await this.wizard.state.references.Password1?._sendReset(sent, this.params.emailPhone);
      this.setState({ exceptionText: exceptionText ?? '' });
    };
    void this.unlessRunning('resend', () => this.whileBusy(send));
  };

  private readonly endPassword = (): void => {
    const password = this.state.password.trim();
    this.setState({
      password,
      exceptionText: password.length < minPasswordLength ? this.texts.passwordTooShort : '',
    });
  };

  private readonly back = (): void => {
    Keyboard.dismiss();
    if (this.state.isPassword) this.setState({ isPassword: false, exceptionText: '' });
    else this.navigation.goBack();
  };

  render() {
    const { isPassword, vcode, password, timeLeft, hidePassword, exceptionText } = this.state;
    const { texts } = this;
    const isComplete = isPassword ? password.trim().length >= minPasswordLength : vcode.length === codeLength;
    return (
      <WizardPage
        root={this.root}
        title={texts.mainTitle}
        subtitle={isPassword ? texts.subTitle2 : texts.subTitle1}
        instruction={!isPassword && codeInstruction(this.language, this.params)}
      >
        <StepBar stages={3} current={isPassword ? 3 : 2} />
        {isPassword ? (
          <PasswordField
            placeholder={texts.enterNewPassword}
            value={password}
            onChangeText={(text) => this.setState({ password: text })}
            onBlur={this.endPassword}
            returnKeyType="done"
            hidden={hidePassword}
            onToggleHidden={() => this.setState({ hidePassword: !hidePassword })}
            eyeColor={this.root.themeColor}
          />
        ) : (
          <CodeField ref={this.codeField} value={vcode} onChange={(code) => this.setState({ vcode: code })} />
        )}
        <ErrorLine text={exceptionText} />
        <ContinueButton disabled={!isComplete} onPress={this.onContinue} />
        {!isPassword && <ResendButton timeLeft={timeLeft} onPress={this.resend} />}
        <PlainButton onPress={this.back} />
      </WizardPage>
    );
  }
}
