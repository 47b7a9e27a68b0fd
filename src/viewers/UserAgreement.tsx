import { StyleSheet } from 'react-native';
import { rnLog } from '../platform/log';
import { ScreenBase, type HeaderOptions, type ScreenNavigation } from '../shell';
import { grey, PageView } from '../ui';

/** One of the maker's legal pages, for reading only. */
export class UserAgreement extends ScreenBase<'UserAgreement'> {
  readonly screenName = 'UserAgreement';

  static override headerOptions({ params }: ScreenNavigation<'UserAgreement'>): HeaderOptions {
    return { title: params.title };
  }

  /** Only the header leads back. */
  backPressed(): boolean {
    return true;
  }

  override _handleBackPress(): boolean {
    return this.backPressed();
  }

  render() {
    return (
      <PageView
        source={{ url: this.params.url }}
        opensApps
        rigid
        onScroll={(offset) => rnLog('webViewOnScroll', offset)}
        onNavigation={(navigation) => rnLog('onNavigationStateChange', navigation)}
        shouldLoad={(request) => {
          rnLog('onShouldStartLoadWithRequest', request);
          return true;
        }}
        style={styles.page}
      />
    );
  }
}

const styles = StyleSheet.create({ page: { flex: 1, backgroundColor: grey.white } });
