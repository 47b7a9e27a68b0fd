import { StyleSheet, View } from 'react-native';
import type { WebMessage } from '../platform/webView';
import { type HeaderOptions, ScreenBase, type ScreenContext, type ScreenNavigation } from '../shell';
import { grey, IconButton, PageView, showQuestion } from '../ui';
import { getReportUrl } from './calls';
import { readReportMessage } from './readReportMessage';
import { webReportTexts } from './texts';

interface WebReportState {
  /** Where the report begins. It doesn't follow the page, since a new source would load again. */
  reportUrl: string;
  /** The notice page may set it on whoever opened it; nothing here shows it. */
  isRefreshing?: boolean;
}

/** The school's web report, from which a notice opens as a preview. */
export class NewNoticeReportNoticeList extends ScreenBase<'NewNoticeReportNoticeList', WebReportState> {
  readonly screenName = 'NewNoticeReportNoticeList';

  override state: WebReportState = { reportUrl: '' };

  static override headerOptions(navigation: ScreenNavigation, { app }: ScreenContext): HeaderOptions {
    const { title, close } = webReportTexts[app.state.language];
    return {
      title,
      left: <View />,
      right: <IconButton name="close" label={close} color={grey.white} size={26} onPress={() => navigation.goBack()} />,
    };
  }

  override didMount(): void {
    void this._getAuthentication();
  }

  async _getAuthentication(): Promise<void> {
    const { client, isStale } = this.begin();
    const response = await getReportUrl(client);
    if (isStale()) return;
    if (response.ok) return this.setState({ reportUrl: response.data });
    const { message, alert, retry, iGotIt } = webReportTexts[this.language];
    showQuestion({
      title: message,
      message: alert,
      buttons: [
        { text: retry, onPress: () => void this._getAuthentication() },
        { text: iGotIt, onPress: () => this.navigation.goBack() },
      ],
    });
  }

  /** The url holds a key of its own for each opening. */
  private readonly tryAgain = (): void => this.setState({ reportUrl: '' }, () => void this._getAuthentication());

  private readonly onMessage = ({ text }: WebMessage): void => {
    const noticeId = readReportMessage(text);
    // The page runs on beneath an open notice, and must not change that one's id.
    if (noticeId === undefined || !this.navigation.isOnTop) return;
    this.navigation.navigate('NewNoticeContent', {
      ...this.params,
      noticeId,
      title: '',
      publishDate: '',
      endDate: '',
      signResult: '',
      laEnabled: 'NO',
      callBy: this,
      type: 'view',
    });
  };

  render() {
    const { reportUrl } = this.state;
    return (
      <View style={styles.page}>
        {reportUrl !== '' && (
          <PageView
            source={{ url: reportUrl }}
            isPrivate
            onMessage={this.onMessage}
            onTryAgain={this.tryAgain}
            style={styles.page}
          />
        )}
      </View>
    );
  }
}

const styles = StyleSheet.create({ page: { flex: 1, backgroundColor: grey.white } });
