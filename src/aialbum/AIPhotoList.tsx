import { type LayoutRectangle, StyleSheet, View } from 'react-native';
import { isUnanswered } from '../api';
import { fillIn } from '../lib/languages';
import { isTabletSize } from '../lib/tablet';
import { files } from '../platform/files';
import { type HeaderOptions, type ScreenContext, Vibrate } from '../shell';
import { ListFrame, RenderOn, showQuestion } from '../ui';
import { AIScreen } from './AIScreen';
import { tell, tellRejected } from './alerts';
import { getPhotos, pingFaceService } from './calls';
import { pageStyles } from './components/page';
import { unmeasured, WandButton } from './components/WandButton';
import { isIntroductionWanted, WandIntroduction } from './components/WandIntroduction';
import { isDownloadable } from './params';
import { countPhotos, type LoadedPhotos, noPhotos, tileRows, tileSize, withPage } from './photos/albumRules';
import { DownloadButton, NameBar, SelectBar } from './photos/components/bars';
import { PhotoTile } from './photos/components/PhotoTile';
import { AIProgress, DownloadBox } from './photos/components/progress';
import { type Download, savePhotos } from './photos/savePhotos';
import { gridTexts } from './photos/texts';
import { markProcessed } from './processedAlbums';
import type { AIPhoto } from './records';
import { isSetUp, notSetUp } from './shared';
import { commonTexts } from './texts';

interface AIPhotoListState extends LoadedPhotos {
  fetchInited: boolean;
  /** What got no response the last time: the album from its start, or its next page. */
  lost: 'list' | 'page' | null;
  isRefreshing: boolean;
  /** By id, in the order of choosing. Null outside the selection mode. */
  selection: ReadonlyMap<string, AIPhoto> | null;
  download: Download | null;
  displaySpotlight: boolean;
  wandPosition: LayoutRectangle;
  /** Null while the processing animation isn't running. */
  aiProgress: { count: number; total: number } | null;
}

const selectionOf = (photos: AIPhoto[]) => new Map(photos.map((photo) => [photo.id, photo]));

/** The photos of an album, or the bookmarked ones: to open, to save, and in a wand album to search for the child. */
export class AIPhotoList extends AIScreen<'AIPhotoList', AIPhotoListState> {
  readonly screenName = 'AIPhotoList';
  override state: AIPhotoListState = {
    ...noPhotos,
    lost: null,
    fetchInited: this.params.albumType === 'bookmark',
    isRefreshing: false,
    selection: null,
    download: null,
    displaySpotlight: false,
    wandPosition: unmeasured,
    aiProgress: null,
  };

  private isFetching = false;

  static override headerOptions(_navigation: unknown, { app }: ScreenContext): HeaderOptions {
    return { title: gridTexts[app.state.language].title };
  }

  private get showsBookmarks(): boolean {
    return this.params.albumType === 'bookmark';
  }

  private get photos(): AIPhoto[] {
    return this.showsBookmarks ? this.shared.bookmarkData : this.state.dataSource;
  }

  get hasMore(): boolean {
    return this.state.total > this.state.dataSource.length;
  }

  private get numColumns(): number {
    return isTabletSize({ width: this.root.screenWidth, height: this.root.screenHeight }) ? 5 : 3;
  }

  override didMount(): void {
    if (!this.showsBookmarks) void this.whileBusy(() => this.load(noPhotos));
  }

  // The photos

  /** Changes the loaded photos, and renders the carousel that shows them too. */
  async share(loaded: LoadedPhotos): Promise<void> {
    await this.setStateAsync(loaded);
    await this.app.mergeAsync({});
  }

  /** Asks for the next page, where there is one. */
  readonly _fetchDataSource = (): void => {
    if (this.hasMore && !this.isFetching) void this.load(this.state);
  };

  private async load(held: LoadedPhotos): Promise<void> {
    const { isStale } = this.begin('photos');
    const list = this.params.albumType === 'personal' ? 'personal' : 'class';
    this.isFetching = true;
    this.setState({ fetchInited: false, lost: null });
    const response = await getPhotos(this.service, list, this.params.display_id, held.dataSource.length);
    if (isStale()) return;
    this.isFetching = false;
    const lost = isUnanswered(response) ? (held === noPhotos ? 'list' : 'page') : null;
    this.setState({ fetchInited: true, isRefreshing: false, lost });
    if (!response.ok) {
      // Without a response, or without a next page, the photos stay.
      if (response.reason === 'refused' && held === noPhotos) void this.share(noPhotos);
      return;
    }
    void this.share(withPage(held, response.data));
    void this._turnOnSpotlight();
  }

  private readonly onPull = (): void => {
    this.setState({ isRefreshing: true });
    void this.load(noPhotos);
  };

  // Choosing and saving

  private readonly onTilePress = (photo: AIPhoto, photoIndex: number): void => {
    if (this.state.selection) {
      return isDownloadable(this.params, photo) ? this._makeSelection(photo) : this.tell('photoBlock');
    }
    this.navigation.navigate('AIPhotoCarousel', {
      ...this.params,
      ...this.handOver,
      name: photo.name,
      display_id: photo.display_id,
      photoIndex,
      dataType: 'normal',
      from: 'AIPhotoList',
      quality: 'medium',
    });
  };

  private readonly onLongPress = (photo: AIPhoto): void => {
    if (this.state.selection) return;
    if (isDownloadable(this.params, photo)) this._makeSelection(photo);
    else if (this.params.isDownload === 'N') this.tell(photo.is_download === null ? 'albumBlock' : 'photoBlock');
  };

  private tell(key: 'photoBlock' | 'albumBlock' | 'longPressFirst' | 'initFaceProcess'): void {
    tell(this.language, gridTexts[this.language][key]);
  }

  _makeSelection(photo: AIPhoto): void {
    this.setState((state) => {
      const selection = new Map(state.selection);
      if (!selection.delete(photo.id)) selection.set(photo.id, photo);
      return { selection: selection.size > 0 ? selection : null };
    });
    Vibrate.vibrate(Vibrate.Type.TAP);
  }

  readonly _selectAll = (): void =>
    this.setState({ selection: selectionOf(this.photos.filter((photo) => isDownloadable(this.params, photo))) });

  readonly _deSelectAll = (): void => this.setState({ selection: null });

  async _downloadFile(photos: AIPhoto[]): Promise<void> {
    if (photos.length === 0) return this.tell('longPressFirst');
    const show = (download: Download | null) => this.setState({ download });
    await this.unlessRunning('download', async () => {
      const left = await savePhotos(photos, { ...this.begin(), directory: files.folders.documents, show });
      this.setState({ selection: left.length > 0 ? selectionOf(left) : null });
    });
  }

  // The wand

  private readonly onWand = (): void => this.hub?.withSetup(this.useWand);

  private readonly useWand = (): void => {
    if (!this.navigation.isOnTop) return;
    const status = isSetUp(this.shared) ? this.shared.faceInitStatus : 'none';
    if (status === 'none') this.askToSetUp();
    if (status === 'valid') void this._startAIProgress();
    if (status === 'process') this.tell('initFaceProcess');
    if (status === 'reject') tellRejected(this.language, () => void this.hub?.share(notSetUp).then(this.openConsent));
  };

  private readonly openConsent = (): void => {
    if (!this.closed) this.navigation.navigate('AIConsent', this.handOver);
  };

  private askToSetUp(): void {
    const { confirmation, iGotIt } = commonTexts[this.language];
    const { setupFirst, knowMore } = gridTexts[this.language];
    const buttons = [{ text: iGotIt }, { text: knowMore, onPress: this.openConsent }];
    showQuestion({ title: confirmation, message: setupFirst, buttons });
  }

  async _startAIProgress(): Promise<void> {
    const { client, isStale } = this.begin('analysis');
    const total = this.state.dataSource.length;
    const onCount = (count: number) => this.setState({ aiProgress: { count, total } });
    onCount(0);
    await countPhotos(total, { onCount, ping: this._fetchFakeUrl, isStale });
    if (isStale()) return;
    this.setState({ aiProgress: null });
    await markProcessed(client.member.id, this.params.display_id);
    if (!isStale()) this.navigation.navigate('AIPhotoSectionList', { ...this.params, data: this.state.dataSource });
  }

  readonly _fetchFakeUrl = pingFaceService;

  private get canAnalyse(): boolean {
    return this.params.wandIsOn && isSetUp(this.shared);
  }

  async _turnOnSpotlight(): Promise<void> {
    if ((await isIntroductionWanted('AIPhotoMagicIntro')) && this.canAnalyse) this.setState({ displaySpotlight: true });
  }

  private readonly endSpotlight = (): void => this.setState({ displaySpotlight: false });

  _renderListItem(photo: AIPhoto, position: number) {
    return (
      <PhotoTile
        key={position % this.numColumns}
        photo={photo}
        position={position}
        {...tileSize(this.root.screenWidth, this.numColumns)}
        downloadable={isDownloadable(this.params, photo)}
        selected={this.state.selection?.has(photo.id)}
        onPress={this.onTilePress}
        onLongPress={this.onLongPress}
      />
    );
  }

  _renderEmptyText(): string {
    return this.state.fetchInited ? gridTexts[this.language].noData : commonTexts[this.language].gettingData;
  }

  private readonly renderGrid = () => (
    <ListFrame
      key={this.numColumns}
      rows={tileRows(this.photos, this.numColumns)}
      renderRow={({ start, photos }) => (
        <View style={pageStyles.row}>{photos.map((photo, column) => this._renderListItem(photo, start + column))}</View>
      )}
      emptyText={this._renderEmptyText()}
      emptyPicture={this.state.fetchInited && 'aialbum'}
      onRetry={this.state.lost === 'list' && (() => void this.whileBusy(() => this.load(noPhotos)))}
      onRetryPage={this.state.lost === 'page' && this._fetchDataSource}
      emptyStyle={pageStyles.emptyText}
      refreshing={this.state.isRefreshing}
      {...(!this.showsBookmarks && { onRefresh: this.onPull, onEndReached: this._fetchDataSource })}
      loading={!this.state.fetchInited}
      endThreshold={0.25}
    />
  );

  render() {
    const { name, albumType, wandIsOn, isDownload } = this.params;
    const { selection, download, aiProgress, wandPosition: wand, fetchInited, isRefreshing } = this.state;
    const texts = gridTexts[this.language];
    const disc = { left: wand.x - 6, top: wand.y - 8, diameter: wand.height + 15 };
    return (
      <View style={pageStyles.white}>
        <NameBar name={name}>
          {albumType === 'class' && wandIsOn && (
            <WandButton
              ready={this.shared.consent}
              onPress={this.onWand}
              onLayout={(wandPosition) => this.setState({ wandPosition })}
              style={styles.wand}
            />
          )}
          {(isDownload === 'Y' || this.showsBookmarks) && (
            <DownloadButton
              count={selection?.size}
              onPress={() => void this._downloadFile([...(selection?.values() ?? [])])}
            />
          )}
        </NameBar>
        <RenderOn values={[this.photos, selection, fetchInited, isRefreshing, this.root.screenWidth, texts]}>
          {this.renderGrid}
        </RenderOn>
        {selection && <SelectBar onSelectAll={this._selectAll} onDeselectAll={this._deSelectAll} />}
        {this.state.displaySpotlight && this.canAnalyse && (
          <WandIntroduction storedKey="AIPhotoMagicIntro" disc={disc} onGone={this.endSpotlight}>
            {texts.spotlight}
          </WandIntroduction>
        )}
        {download && (
          <DownloadBox
            title={fillIn(texts.downloadProgress, { downloadCount: download.downloadCount })}
            percent={download.downloadProgress}
          />
        )}
        {aiProgress && <AIProgress {...aiProgress} />}
      </View>
    );
  }
}

const styles = StyleSheet.create({ wand: { width: 29, height: 26, marginHorizontal: 14 } });
