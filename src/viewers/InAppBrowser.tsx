import type { WebNavigation } from '../platform/webView';
import { ScreenBase, type HeaderOptions, type ScreenContext, type ScreenNavigation } from '../shell';
import type { WebPageParams } from './params';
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
  private readonly source = { url: this.props.params.url ?? '' };

  static override headerOptions({ params }: ScreenNavigation<'InAppBrowser'>, { app }: ScreenContext): HeaderOptions {
    const { title = '' } = params as Partial<WebPageParams>;
    return { title: title === '' && 'title' in params ? langPack[app.state.language].title : title };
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
