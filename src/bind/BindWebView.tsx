import { StyleSheet, View } from 'react-native';
import { withoutQuery } from '../lib/withoutQuery';
import { rnLog } from '../platform/log';
import { system } from '../platform/system';
import type { HeaderOptions } from '../shell';
import { grey, IconButton, PageView, Text } from '../ui';
import { type StepNavigation, wizardPack, WizardStep } from '../wizard';
import type { BindContext, BindWizard } from './shape';

const black = '#000';

/** A page of the web inside the wizard, without the page's own head and foot. */
export class BindWebView extends WizardStep<BindWizard, 'BindWebView'> {
  readonly screenName = 'BindWebView';

  protected override readonly becomesNavigator = false;

  static override headerOptions(
    navigation: StepNavigation<BindWizard, 'BindWebView'>,
    { app: wizard }: BindContext,
  ): HeaderOptions {
    const { title, fullscreen } = navigation.params;
    const { back } = wizardPack[wizard.app.state.language];
    return {
      title: '',
      backgroundColor: grey.white,
      left: <IconButton name="chevron-back" label={back} size={22} color={black} onPress={() => navigation.goBack()} />,
      center: fullscreen === false && (
        <Text role="heading" numberOfLines={1} style={styles.title}>
          {title}
        </Text>
      ),
    };
  }

  override didMount(): void {
    rnLog(`BindWebViewUrl:${withoutQuery(this.params.url)}`);
  }

  backPressed(): boolean {
    this.navigation.goBack();
    return true;
  }

  _backPressed(): boolean {
    return this.backPressed();
  }

  render() {
    const { url } = this.params;
    return (
      <View style={styles.area}>
        <View style={styles.page}>
          {url !== '' && <PageView source={{ url }} steady failureStyle={styles.shown} />}
        </View>
      </View>
    );
  }
}

/** How far the page's own head and foot lie outside the screen. */
const head = system.os === 'ios' ? 190 : 200;
const foot = 60;

const styles = StyleSheet.create({
  title: { flexShrink: 1, fontSize: 17, fontWeight: '700', color: black, textAlign: 'center' },
  area: { flex: 1, overflow: 'hidden', backgroundColor: grey.white },
  page: { position: 'absolute', left: 0, right: 0, top: -head, bottom: -foot },
  shown: { top: head, bottom: foot },
});
