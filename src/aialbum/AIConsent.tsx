import { StyleSheet, View } from 'react-native';
import { settings } from '../platform/settings';
import { WebView } from '../platform/webView';
import { Button, space } from '../ui';
import { AIScreen } from './AIScreen';
import { askYesNo, tell } from './alerts';
import { removeFaces, setConsent } from './calls';
import { pageStyles } from './components/page';
import { TopBar } from './components/TopBar';
import { _removeAIProcessedAlbumIds } from './processedAlbums';
import { consentTexts } from './setup/texts';
import { isSetUp } from './shared';

const lastUpdate = '01/11/2025';

/** The terms of face recognition. Accepting leads into the set-up; declining withdraws the consent and the faces. */
export class AIConsent extends AIScreen<'AIConsent'> {
  readonly screenName = 'AIConsent';

  _setConsent(consentType: 0 | 1): Promise<boolean> {
    return setConsent(this.service, consentType);
  }

  _removeAllFile(): Promise<boolean> {
    return removeFaces(this.service, '_fetchRemoveAllFace1');
  }

  private readonly accept = async (): Promise<void> => {
    if (!this.navigation.isOnTop) return;
    const { isStale } = this.begin('choice');
    const reviews = isSetUp(this.shared);
    if (!(await this._setConsent(1)) || isStale()) return;
    if (reviews) this.navigation.navigate('AIUpload', { ...this.handOver, from: 'AIConsent' });
    else this.withCamera(() => this.navigation.navigate('AIFaceDetector', this.handOver));
  };

  /** Goes on after Back: a withdrawn consent must not leave the faces behind. */
  private readonly withdraw = async (): Promise<void> => {
    const { client } = this.begin('choice');
    if (!(await this._setConsent(0))) return;
    void _removeAIProcessedAlbumIds(client.member.id);
    const removed = await this._removeAllFile();
    if (!client.isCurrent()) return;
    this.hub?._fetchConsent();
    if (removed) this.navigation.goBack();
    else tell(this.language, consentTexts[this.language].removeError);
  };

  private readonly decline = (): void => {
    if (!this.shared.consent) return void this.withdraw();
    askYesNo(this.language, 'confirmation', consentTexts[this.language].willDeleteAll, () => void this.withdraw());
  };

  private readonly onClose = (): void => {
    this.hub?._fetchConsent();
    this.navigation.goBack();
  };

  render() {
    const texts = consentTexts[this.language];
    const url = `${settings.faceConsentHost}/zurerazirad/disclaimer/FaceCollectionAgreement_${this.language}.html`;
    return (
      <View style={pageStyles.white}>
        <TopBar title={texts.title} fontSize={28} hint={texts.lastUpdate + lastUpdate} onClose={this.onClose} />
        <WebView source={{ url }} label={texts.title} isPrivate readOnly rigid style={pageStyles.white} />
        <View style={pageStyles.buttons}>
          <Button kind="outlined" label={texts.notAccept} onPress={this.decline} style={styles.button} />
          <Button
            label={isSetUp(this.shared) ? texts.accepted : texts.accept}
            onPress={this.accept}
            style={styles.button}
          />
        </View>
      </View>
    );
  }
}

const styles = StyleSheet.create({ button: { flex: 1, paddingHorizontal: space.xs } });
