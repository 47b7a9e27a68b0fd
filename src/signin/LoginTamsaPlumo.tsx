import { Image, Keyboard, StyleSheet } from 'react-native';
import type { LanguageCode } from '../lib/languages';
import { fillIn } from '../lib/languages';
import { isTabletSize } from '../lib/tablet';
import type { RegionCode } from '../platform/settings';
import { system } from '../platform/system';
import type { RootState } from '../shell';
import { ScreenBase, tellUnknownOutcome } from '../shell';
import { Button, Field, FormPage, PasswordField, showToast, TextLink } from '../ui';
import { pictures } from '../ui/pictures';
import { columnShare } from '../wizard';
import { bindChild, type Outcome } from './bindChild';
import type { PlatformPhone } from './calls';
import { bindPack } from './texts/platform';

/** How the first-login screen opens this one. */
export interface PlatformLoginParams {
  /** The address that the platform knows: the parent's account there. */
  emailAddress: string;
  /** The child's account, as the sign-in screen sent it. */
  userAccPassport: string;
  userAccPassword: string;
  region: RegionCode;
  language: LanguageCode;
  isTaiwanVersion: boolean;
}

interface PlatformLoginState {
  parentPassword: string;
  hidePassword: boolean;
}

const green = '#56C244';

/** Binds a child's account to the family of a parent who has an account on the kindergarten platform. */
export class LoginTamsaPlumo extends ScreenBase<'LoginTamsaPlumo', PlatformLoginState> {
  readonly screenName = 'LoginTamsaPlumo';

  override state: PlatformLoginState = { parentPassword: '', hidePassword: true };

  readonly _goTamsaPlumoLogin = async (): Promise<void> => {
    Keyboard.dismiss();
    const { emailAddress, userAccPassport, userAccPassword, region, language } = this.params;
    const { client, isStale } = this.begin();
    const outcome = await this.whileBusy(() =>
      bindChild({
        client: client.with({ region, language }),
        phone: phoneOf(this.root),
        child: { username: userAccPassport, password: userAccPassword },
        parent: { username: emailAddress, password: this.state.parentPassword },
        isStale,
      }),
    );
    if (!isStale()) this.report(outcome);
  };

  private report(outcome: Outcome | null): void {
    if (!outcome) return tellUnknownOutcome(this.client());
    const { kind, text } = outcome;
    const { emailAddress, userAccPassport, language } = this.params;
    showToast({
      kind,
      text: fillIn(bindPack[language][text], { emailAddress, userAccPassport }),
      ...(kind === 'success' && { onShow: () => this.signIn() }),
    });
  }

  /** Returns to the sign-in screen and signs the child in there. That screen adds the chosen school's code itself. */
  private signIn(): void {
    const { userAccPassport, userAccPassword } = this.params;
    const { Login } = this.root.references;
    if (this.closed) return;
    this.navigation.navigate('Login');
    if (!Login) return;
    const school = `@${Login.state.schoolCode.trim()}`;
    const userName =
      school !== '@' && userAccPassport.endsWith(school) ? userAccPassport.slice(0, -school.length) : userAccPassport;
    Login.setState({ userName, userPassword: userAccPassword }, () => Login._startLoginRequest());
  }

  private openPasswordPages(): void {
    Keyboard.dismiss();
    const { emailAddress } = this.params;
    this.navigation.navigate('PasswordNavigator', { initialView: 'Password1', emailPhone: emailAddress });
  }

  render() {
    const { screenWidth } = this.root;
    const column = screenWidth * columnShare(this.root);
    const { emailAddress, language } = this.params;
    const { parentPassword, hidePassword } = this.state;
    const texts = bindPack[language];
    return (
      <FormPage sideMargin={(screenWidth - column) / 2}>
        <Image
          source={pictures.kindergartenBannerShort}
          resizeMode="contain"
          aria-hidden
          style={[styles.banner, { width: column / 2, height: column / 2 }]}
        />
        <Field value={emailAddress} editable={false} />
        <PasswordField
          placeholder={texts.userAccPassword}
          value={parentPassword}
          onChangeText={(text) => this.setState({ parentPassword: text })}
          hidden={hidePassword}
          onToggleHidden={() => this.setState({ hidePassword: !hidePassword })}
        />
        <TextLink
          text={texts.forgotPassword}
          color={green}
          onPress={() => this.openPasswordPages()}
          style={styles.forgot}
        />
        <Button
          label={texts.login}
          color={green}
          disabled={!emailAddress || !parentPassword}
          onPress={() => void this.unlessRunning('bind', this._goTamsaPlumoLogin)}
        />
        <Button label={texts.back} kind="outlined" color={green} onPress={() => this._handleBackPress()} />
      </FormPage>
    );
  }
}

const phoneOf = ({ screenWidth, screenHeight, pureUniqueId }: RootState): PlatformPhone => ({
  deviceId: `${system.os}_fault_${pureUniqueId}`,
  type: isTabletSize({ width: screenWidth, height: screenHeight }) ? 'TABLET' : 'MOBILE',
});

const styles = StyleSheet.create({
  banner: { alignSelf: 'center' },
  forgot: { alignSelf: 'flex-end' },
});
