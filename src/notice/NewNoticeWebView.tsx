import { type HeaderOptions, ScreenBase, type ScreenContext, type ScreenNavigation } from '../shell';
import { NoticeHtml } from './html/NoticeHtml';
import { fullScreenPack } from './html/texts';

/** A notice's content over the whole screen. */
export class NewNoticeWebView extends ScreenBase<'NewNoticeWebView'> {
  readonly screenName = 'NewNoticeWebView';

  static override headerOptions(_navigation: ScreenNavigation, { app }: ScreenContext): HeaderOptions {
    return { title: fullScreenPack[app.state.language].title };
  }

  render() {
    const { content, fontSize } = this.props.params;
    return (
      <NoticeHtml app={this.app} label={fullScreenPack[this.language].title} content={content} fontSize={fontSize} />
    );
  }
}
