import { StyleSheet, View } from 'react-native';
import type { LanguageCode } from '../../lib/languages';
import type { RegionCode } from '../../platform/settings';
import { Button } from '../../ui/Button';
import { RenderOn } from '../../ui/RenderOn';
import { grey, space, typography } from '../../ui/scale';
import { Spinner } from '../../ui/Spinner';
import { Text } from '../../ui/Text';
import { accountStep, beginAccountChange } from '../account/accountChange';
import { convertToPlatform, platformLoginOf } from '../account/platformToken';
import type { TamsaPlumoSession } from '../records';
import { ScreenBase } from '../ScreenBase';
import { decide, signInWithShared, takeOver } from './decision';
import { EditionIcon } from './EditionIcon';
import { checkMember } from './memberCheck';
import { stage } from './stages';
import { langPack } from './texts';

/** Called once: with the platform token and the platform's user record, or with neither. */
type PlatformTokenDone = (token?: string, user?: TamsaPlumoSession) => void;

/** Decides between the sign-in screen and the home screen. It stays beneath both and decides again when asked. */
export class Router extends ScreenBase<'Router'> {
  readonly screenName = 'Router';

  override didMount(): void {
    this._getAsyncStorage();
  }

  override _handleBackPress(): boolean {
    return true;
  }

  _getAsyncStorage(): void {
    void decide(this.app);
  }

  _checkUser(familyToken: string): void {
    void checkMember(beginAccountChange(this.app, 'switch'), familyToken);
  }

  _convertToTamsaPlumoToken(familyToken: string, done: PlatformTokenDone): void {
    void stage(this.app, 'translateToken2')
      .then(() => convertToPlatform(accountStep(this.app), familyToken))
      .then((login) => done(login?.token, login?.user));
  }

  _getTamsaPlumoUser(token: string, done: PlatformTokenDone): void {
    void platformLoginOf(accountStep(this.app), token).then((login) => done(login?.token, login?.user));
  }

  _convertToZurerAziradToken(token: string, deviceId: string, region: RegionCode, language: LanguageCode): void {
    void takeOver(this.app, { region, language }).then(() => signInWithShared(this.app, token, deviceId));
  }

  render() {
    const { startupDisplay, startupRetry, currentScreen, screenWidth, screenHeight, orientation } = this.root;
    const shown = [startupDisplay, startupRetry, currentScreen === 'Router', screenWidth, screenHeight, orientation];
    return <RenderOn values={shown}>{() => this.renderPage()}</RenderOn>;
  }

  private renderPage() {
    const { startupDisplay, startupRetry, currentScreen } = this.root;
    // A spinner beneath other screens would turn as long as the app runs.
    const spinner = currentScreen === 'Router' && <Spinner kind="cubes" size={45} color="darkred" />;
    return (
      <View style={styles.page}>
        {startupDisplay || startupRetry ? <EditionIcon {...this.root} /> : spinner}
        {startupRetry && this.renderRetry(startupRetry)}
      </View>
    );
  }

  private renderRetry(goOn: () => void) {
    const texts = langPack[this.language];
    return (
      <View style={styles.retry}>
        <Text style={styles.connectionError}>{texts.connectionError}</Text>
        <Button label={texts.retry} onPress={goOn} />
      </View>
    );
  }
}

const styles = StyleSheet.create({
  page: { flex: 1, alignItems: 'center', justifyContent: 'center', backgroundColor: '#FFF' },
  retry: { position: 'absolute', bottom: 2 * space.xl, left: space.xl, right: space.xl, gap: space.l },
  connectionError: { ...typography.body, color: grey.soft, textAlign: 'center' },
});
