import type { WebNavigation } from '../platform/webView';
import { ScreenBase, type HeaderOptions, type ScreenContext, type ScreenNavigation } from '../shell';
import { langPack } from './webPage/texts';
import { WebPage } from './webPage/WebPage';

interface InAppBrowserState {
  canGoBack: boolean;
  canGoForward: boolean;
}

/** A page of the web inside the app. It follows the phone when that is turned. */
export class InAppBrowser extends ScreenBase<'InAppBrowser', InAppBrowserState> {
  readonly screenName = 'InAppBrowser';
  override readonly orientation = 'free';
  override state: InAppBrowserState = { canGoBack: false, canGoForward: false };

  /** The page that was asked for; the web view goes on from there by itself. */
  private readonly source = { url: this.props.params.url };

  static override headerOptions({ params }: ScreenNavigation<'InAppBrowser'>, { app }: ScreenContext): HeaderOptions {
    return { title: params.title === '' ? langPack[app.state.language].title : params.title };
  }

  private onNavigation({ loading, title, canGoBack, canGoForward }: WebNavigation): void {
    if (loading) return;
    this.setState({ canGoBack, canGoForward });
    if (title !== '') this.navigation.setParams({ title });
  }

  render() {
    return (
      <WebPage
        source={this.source}
        {...this.state}
        onNavigation={(navigation) => this.onNavigation(navigation)}
        barHeight={58}
        idleColor="rgba(255, 255, 255, 0.65)"
      />
    );
  }
}
