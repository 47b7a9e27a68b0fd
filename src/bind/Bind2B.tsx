/*
 * Signs in the owner of an address or number that is registered already, and hands the token over
 * to Bind3. The typed password lives in state, is trimmed when the field loses focus, and goes out
 * with the emailPhone from the params. An accepted login moves on; a failure stays here in the
 * error line. How the wizard was opened decides the description, the step bar and what the last
 * button does.
 */
import { createRef } from 'react';
import { type ScrollView, StyleSheet } from 'react-native';
import { fillIn } from '../lib/languages';
import { Button, PasswordField, TextLink } from '../ui';
import { ErrorLine, PlainButton, StepBar, WizardPage } from '../wizard';
import { BindStep, type BindStepState } from './BindStep';
import { loginParent } from './calls';
import { Description } from './components/Description';
import { bind2BPack, bindPack } from './texts';

interface Bind2BState extends BindStepState {
  userAccPassword: string;
  hidePassword: boolean;
}

/** The address or number is registered already: its owner signs in with the password. */
export class Bind2B extends BindStep<'Bind2B', Bind2BState> {
  readonly screenName = 'Bind2B';

  override state: Bind2BState = { userAccPassword: '', hidePassword: true, exceptionText: '' };

  private readonly page = createRef<ScrollView>();

  /** The parent has typed nothing on the first step, so there is none to return to. */
  private get wasUnasked(): boolean {
    // The loose comparison covers undefined as well as null. An empty string would still count as
    // an address given.
    return this.wizardContext.parentEmail != null;
  }

  /**
   * BindGatewayCall has already put a failure into the error line when it returns null, so nothing
   * is left to do here. On success the old error is cleared first, since this step stays beneath
   * Bind3 and can be seen again.
   */
  async _checkUser(): Promise<void> {
    const call = loginParent(this.params.emailPhone, this.state.userAccPassword);
    const response = await this.BindGatewayCall(this.begin(), call);
    if (!response) return;
    this.showError('');
    // The login's data replaces the reg1Data of the params, because Bind3 uses that field as the
    // parent's token for its own requests.
    this.navigation.navigate('Bind3', { ...this.params, reg1Data: response.data });
  }

  /**
   * Trims on blur: " abc " becomes "abc" and the page scrolls down to the button. Blanks alone
   * become an empty string, which disables the login button again and leaves the page where it is.
   */
  private readonly endEditing = (): void => {
    const userAccPassword = this.state.userAccPassword.trim();
    this.setState({ userAccPassword });
    if (userAccPassword) this.page.current?.scrollToEnd();
  };

  /**
   * Goes through the navigation of the wizard's context, not the step's own, since
   * PasswordNavigator isn't one of this wizard's steps. The emailPhone goes along with it.
   */
  private readonly resetPassword = (): void =>
    this.wizardContext.navigation.navigate('PasswordNavigator', {
      initialView: 'Password1',
      emailPhone: this.params.emailPhone,
    });

  render() {
    const { userAccPassword, hidePassword, exceptionText } = this.state;
    // Without kidData there is no name to fill in, so the description is left out altogether.
    const { initialView, kidData } = this.wizardContext;
    const { emailPhone, theType } = this.params;
    const { themeColor } = this.root;
    const { mainTitle, password } = bindPack[this.language];
    const texts = bind2BPack[this.language];
    // The same getter picks the last button's action below: closing the wizard when the first step
    // was skipped, going back otherwise. Keep the two in agreement.
    const description = this.wasUnasked ? texts.description2 : texts.description;
    return (
      <WizardPage
        ref={this.page}
        root={this.root}
        title={mainTitle}
        subtitle={fillIn(texts.subTitle, { theType: texts.theType[theType] })}
      >
        {initialView === 'Bind1' && <StepBar stages={4} current={2} />}
        {kidData && <Description text={fillIn(description, { emailPhone, userName: kidData.name })} />}
        <PasswordField
          placeholder={password}
          value={userAccPassword}
          onChangeText={(text) => this.setState({ userAccPassword: text })}
          onBlur={this.endEditing}
          returnKeyType="done"
          hidden={hidePassword}
          onToggleHidden={() => this.setState({ hidePassword: !hidePassword })}
          eyeColor={themeColor}
          style={styles.password}
        />
        <ErrorLine text={exceptionText} />
        <TextLink
          text={texts.forgotPassword}
          color={themeColor}
          onPress={this.resetPassword}
          style={styles.link}
          textStyle={styles.linkText}
        />
        <Button
          label={texts.login}
          disabled={!userAccPassword}
          onPress={() => void this.unlessRunning('login', () => this._checkUser())}
          style={!userAccPassword && styles.inactive}
        />
        <PlainButton onPress={this.wasUnasked ? this.closeWizard : () => this.navigation.goBack()} />
      </WizardPage>
    );
  }
}

/**
 * The inactive style is laid over the login button only while the password is empty, the same
 * condition that disables it.
 */
const styles = StyleSheet.create({
  password: { fontSize: 15 },
  link: { alignSelf: 'flex-end' },
  linkText: { fontSize: 16 },
  inactive: { backgroundColor: '#EEE', borderColor: '#EEE' },
});
