import { StyleSheet, View } from 'react-native';
import { lastSegment } from '../lib/lastSegment';
import { files, StalledTransfer } from '../platform/files';
import { rnLog } from '../platform/log';
import { PdfView } from '../platform/pdfView';
import { ScreenBase, type HeaderOptions, type ScreenContext, type ScreenNavigation } from '../shell';
import { LoadFailure, Text } from '../ui';
import { ShareButton } from './components/headerButtons';
import { downloadFile } from './files/downloadFile';
import { askToOpenLink } from './openLink';
import { shareResource } from './shareResource';

interface PdfViewerState {
  /** What the PDF view shows; empty until the file is here. */
  pdfFile: string;
  hasFailed: boolean;
  page: number;
  numberOfPages: number;
}

/** A PDF file with the number of its page, held in portrait. */
export class PDFViewer extends ScreenBase<'PDFViewer', PdfViewerState> {
  readonly screenName = 'PDFViewer';
  override state: PdfViewerState = { pdfFile: '', hasFailed: false, page: 1, numberOfPages: 1 };

  static override headerOptions({ params }: ScreenNavigation<'PDFViewer'>, { app }: ScreenContext): HeaderOptions {
    const share = () => app.state.references.PDFViewer?._shareResource();
    return { title: 'PDF Viewer', right: params.isDownload !== false && <ShareButton onPress={share} /> };
  }

  private get pdfUrl(): string {
    return this.props.params.pdfUrl;
  }

  override didMount(): void {
    rnLog('pdfUrl', this.pdfUrl);
    this.load();
  }

  private readonly load = (): void => {
    this.setState({ pdfFile: '', hasFailed: false });
    void this._downloadPDF(this.pdfUrl, (pdfFile) => {
      rnLog('pdfFile', pdfFile);
      if (!this.closed) this.setState({ pdfFile });
    });
  };

  /** Brings a remote file to the phone. When that fails at once, the PDF view gets the url and tries by itself. */
  async _downloadPDF(url: string, done: (url: string) => void): Promise<void> {
    if (!/^https?:\/\//.test(url)) return done(url);
    const name = lastSegment(url).toLowerCase();
    const file = await this.whileBusy(() =>
      downloadFile(url, files.folders.library, name).catch((error) => (error instanceof StalledTransfer ? null : url)),
    );
    if (file === null) this.setState({ hasFailed: true });
    else done(file);
  }

  _shareResource(): void {
    void shareResource(this, this.pdfUrl);
  }

  render() {
    const { pdfFile, hasFailed, page, numberOfPages } = this.state;
    return (
      <View style={styles.page}>
        {hasFailed && <LoadFailure what="file" onRetry={this.load} />}
        {pdfFile !== '' && !hasFailed && (
          <PdfView
            source={pdfFile}
            onProgress={() => rnLog('onLoadProgress')}
            onLoad={(pages) => {
              this.setState({ numberOfPages: pages });
              rnLog(`number of pages: ${pages}`);
            }}
            onPage={(shown) => {
              this.setState({ page: shown });
              rnLog(`current page: ${shown}`);
            }}
            onError={(error) => {
              rnLog(error);
              this.setState({ hasFailed: true });
            }}
            onLink={(url) => askToOpenLink(url, this.language)}
            style={styles.document}
          />
        )}
        {!hasFailed && (
          <View style={styles.indicator}>
            <Text style={styles.pages}>{`${page}/${numberOfPages}`}</Text>
          </View>
        )}
      </View>
    );
  }
}

const styles = StyleSheet.create({
  page: { flex: 1, backgroundColor: '#FFF' },
  document: { flex: 1, backgroundColor: '#FFF' },
  indicator: {
    position: 'absolute',
    top: 15,
    left: 15,
    height: 40,
    padding: 3,
    justifyContent: 'center',
    backgroundColor: 'rgba(255, 255, 255, 0.7)',
    pointerEvents: 'none',
  },
  pages: { fontSize: 12, fontWeight: '900', color: '#333' },
});
