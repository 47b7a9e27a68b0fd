import { createRef } from 'react';
import type { ScrollView } from 'react-native';
import { type Client, type HeaderOptions, unlessUnsent } from '../../shell';
import { PasswordField, type TextInputHandle } from '../../ui';
import { ContinueButton, ErrorLine, PlainButton, WizardPage } from '../../wizard';
import { updatePassword } from './calls';
import { PasswordStep } from './PasswordStep';
import { minPasswordLength, type PasswordContext, stepHeader } from './shape';
import { password3Pack } from './texts';

interface Password3State {
  /** The old password. */
  password1: string;
  /** The new one. */
  password2: string;
  hidePassword: boolean;
  exceptionText: string;
}

/** Changes the signed-in member's password, and signs the member out once the phone's owner has confirmed. */
export class Password3 extends PasswordStep<'Password3', Password3State> {
  readonly screenName = 'Password3';

  override state: Password3State = { password1: '', password2: '', hidePassword: true, exceptionText: '' };

  private readonly page = createRef<ScrollView>();
  private readonly newField = createRef<TextInputHandle>();

  static override headerOptions(_navigation: unknown, context: PasswordContext): HeaderOptions {
    return stepHeader(context, () => context.navigation.goBack());
  }

  private get texts() {
    return password3Pack[this.language];
  }

  _backPressed(): boolean {
    this.closeWizard();
    return true;
  }

  async _updatePassword(done: () => void): Promise<void> {
    const { password1, password2 } = this.state;
    const update = (client: Client) => updatePassword(client, password1, password2);
    await this.sendPassword('updatePassword', password1, update, done);
  }

  private readonly onContinue = (): void => {
    const { password1, password2 } = this.state;
    if (password1.trim() === password2.trim()) return this.setState({ exceptionText: this.texts.cannotBeTheSame });
    const done = () => this.tell(this.texts.pleaseUseNewPassword, () => void unlessUnsent(this.app, this.signOut));
    void this.unlessRunning('update', () => this._updatePassword(done));
  };

  private readonly signOut = (): void =>
    this.app._localAuthentication(
      () => this.app._logout(() => void this.toSignIn()),
      (refusal) => this.tell(refusal),
    );

  /** Leads to the sign-in screen, without the offer of a sibling app's login. */
  private async toSignIn(): Promise<void> {
    await this.app.mergeAsync({ syncAccountRequired: false });
    await this.startUpAgain();
  }

  private readonly endOldPassword = (): void => {
    const password1 = this.state.password1.trim();
    this.setState({ password1 });
    if (password1 !== '' && this.state.password2 === '') this.focus(this.newField);
  };

  private readonly endNewPassword = (): void => {
    const password2 = this.state.password2.trim();
    const isLongEnough = password2.length >= minPasswordLength;
    this.setState({ password2, exceptionText: isLongEnough ? '' : this.texts.passwordTooShort });
    if (isLongEnough && this.state.password1 !== '') this.page.current?.scrollToEnd();
  };

  render() {
    const { password1, password2, hidePassword, exceptionText } = this.state;
    const { texts } = this;
    const field = {
      returnKeyType: 'done',
      enablesReturnKeyAutomatically: true,
      hidden: hidePassword,
      onToggleHidden: () => this.setState({ hidePassword: !hidePassword }),
      eyeColor: this.root.themeColor,
    } as const;
    return (
      <WizardPage ref={this.page} root={this.root} title={texts.mainTitle} subtitle={texts.subTitle}>
        <PasswordField
          {...field}
          placeholder={texts.enterOldPassword}
          value={password1}
          onChangeText={(text) => this.setState({ password1: text })}
          onBlur={this.endOldPassword}
        />
        <PasswordField
          {...field}
          ref={this.newField}
          placeholder={texts.enterNewPassword}
          value={password2}
          onChangeText={(text) => this.setState({ password2: text })}
          onBlur={this.endNewPassword}
        />
        <ErrorLine text={exceptionText} />
        <ContinueButton
          disabled={!password1 || password2.trim().length < minPasswordLength}
          onPress={this.onContinue}
        />
        <PlainButton onPress={this.closeWizard} />
      </WizardPage>
    );
  }
}
