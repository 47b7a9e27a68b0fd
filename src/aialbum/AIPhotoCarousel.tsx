import { createRef } from 'react';
import { ActivityIndicator, StyleSheet, View } from 'react-native';
import { files } from '../platform/files';
import {
  type HeaderOptions,
  type ScreenContext,
  type ScreenNavigation,
  tellFailure,
  tellNoSuccess,
  tellUnknownOutcome,
} from '../shell';
import { grey, showActionSheet, showToast, touchSize } from '../ui';
import { PhotoPager, type PhotoPagerHandle, PhotoStrip, type PhotoStripHandle } from '../ui/photos';
import { AIScreen, ifOpen } from './AIScreen';
import { type NameTagMode, setNameTag } from './calls';
import { pageStyles } from './components/page';
import { isDownloadable, type Quality } from './params';
import { HeaderActions, PhotoActions, RemoveConfirmation } from './photos/components/carouselControls';
import { NameTagCard } from './photos/components/NameTagCard';
import { DownloadBox } from './photos/components/progress';
import { cellSize, stripEdge, Thumbnail, thumbnailsAcross } from './photos/components/Thumbnail';
import { type Download, savePhotos } from './photos/savePhotos';
import { carouselTexts } from './photos/texts';
import { toggleBookmark } from './photos/toggleBookmark';
import type { AIPhoto } from './records';
import { commonTexts } from './texts';

const qualities: Quality[] = ['high', 'medium', 'low'];

const urlOf = ({ file, signed_url, thumbnail }: AIPhoto, quality: Quality) =>
  quality === 'high' ? file : (quality === 'medium' ? signed_url : thumbnail).sign_url;

interface AIPhotoCarouselState {
  isReady: boolean;
  photoIndex: number;
  displayDelete: boolean;
  download: Download | null;
}

/** One photo at a time, of a list that another screen owns: an album, the bookmarks or a section of the results. */
export class AIPhotoCarousel extends AIScreen<'AIPhotoCarousel', AIPhotoCarouselState> {
  readonly screenName = 'AIPhotoCarousel';
  override state: AIPhotoCarouselState = {
    isReady: false,
    photoIndex: this.params.photoIndex,
    displayDelete: false,
    download: null,
  };

  private readonly pager = createRef<PhotoPagerHandle>();
  private readonly strip = createRef<PhotoStripHandle>();
  private readonly fromResults = this.params.from === 'AIPhotoSectionList';
  private readonly grid = this.fromResults ? undefined : ifOpen(this.root.references.AIPhotoList);
  private readonly results = this.fromResults ? ifOpen(this.root.references.AIPhotoSectionList) : undefined;

  static override headerOptions(
    { params }: ScreenNavigation<'AIPhotoCarousel'>,
    { app }: ScreenContext,
  ): HeaderOptions {
    const { language } = app.state;
    const carousel = () => app.state.references.AIPhotoCarousel;
    const hasBin = params.albumType === 'personal';
    return {
      title: carouselTexts[language].title,
      rightWidth: (language === 'english' ? 126 : 70) + (hasBin ? touchSize : 0),
      right: (
        <HeaderActions
          quality={params.quality}
          onQuality={() => carousel()?.chooseQuality()}
          onBin={hasBin ? () => carousel()?._displayDeleteConfirmation() : undefined}
        />
      ),
    };
  }

  private get photos(): AIPhoto[] {
    if (this.fromResults) return this.params.data ?? [];
    return this.params.albumType === 'bookmark' ? this.shared.bookmarkData : (this.grid?.state.dataSource ?? []);
  }

  private positionOf(photo: AIPhoto): number {
    return this.photos.findIndex(({ id }) => id === photo.id);
  }

  override didMount(): void {
    this.after(1000, () => this.setState({ isReady: true }));
    this.after(1750, () => this.show(this.state.photoIndex));
  }

  override willUnmount(): void {
    void this.results?._fetchDataSource();
  }

  // Moving

  private show(photoIndex: number): void {
    this.onThumbnailPress(photoIndex);
    this.strip.current?.scrollTo(photoIndex);
  }

  private readonly onThumbnailPress = (photoIndex: number): void => {
    this.setState({ photoIndex });
    this.pager.current?.show(photoIndex);
  };

  readonly _getPhotoIndex = (page: number): void => {
    if (page < this.photos.length) this.show(page);
    if (page >= this.photos.length - 1) this.grid?._fetchDataSource();
  };

  /** After the photo at this position has left the list: the one in its place, or the last. None leads to the hub. */
  private showNextTo(position: number, left: number): void {
    if (left === 0) this.returnToHub();
    else this.show(Math.min(position, left - 1));
  }

  chooseQuality(): void {
    if (!this.state.isReady) return;
    const texts = carouselTexts[this.language];
    showActionSheet({
      title: texts.displayQuality,
      options: [...qualities.map((quality) => texts[`${quality}Quality`]), commonTexts[this.language].cancel],
      cancelIndex: qualities.length,
      onChoose: (index) => this.navigation.setParams({ quality: qualities[index] ?? this.params.quality }),
    });
  }

  // Changes. Each is finished, and its failure told, also after Back.

  /** Guarded, since in the favourites the next photo comes under the same finger. */
  private readonly bookmark = (photo: AIPhoto) => void this.unlessRunning('bookmark', () => this._setBookmark(photo));

  async _setBookmark(photo: AIPhoto): Promise<void> {
    const { hub } = this;
    if (!hub) return;
    const { client } = this.begin();
    const [position, left] = [this.positionOf(photo), this.photos.length - 1];
    const { outcome, error } = await this.whileBusy(() => toggleBookmark(hub, client, this.service, photo));
    if (outcome === 'unknown') return tellUnknownOutcome(client);
    if (outcome === 'failed') return tellFailure(client, carouselTexts[client.language][error]);
    void hub._fetchBookmark(() => this.params.albumType === 'bookmark' && this.showNextTo(position, left));
  }

  /** Returns the photo's position in the list as it then stands; nothing after a failure, or when it has left. */
  async _setNameTag(mode: NameTagMode, photo: AIPhoto): Promise<number | undefined> {
    const { client } = this.begin();
    const response = await setNameTag(this.service, mode, photo);
    const { tagAddError, tagRemoveError } = carouselTexts[client.language];
    if (!response.ok) tellNoSuccess(client, response, mode === 'add' ? tagAddError : tagRemoveError);
    const position = this.positionOf(photo);
    return response.ok && position >= 0 ? position : undefined;
  }

  /** The next photo's buttons come under the same finger too. */
  private readonly onAnswer = (mode: NameTagMode, photo: AIPhoto) =>
    void this.unlessRunning('answer', () => this.answer(mode, photo));

  private async answer(mode: NameTagMode, photo: AIPhoto): Promise<void> {
    const position = await this.whileBusy(() => this._setNameTag(mode, photo));
    if (position === undefined) return;
    // The results may have reloaded before this answer counted.
    if (this.closed) return void this.results?._fetchDataSource();
    const data = this.photos;
    const last = data.length - 1;
    const sayLast = () => showToast({ kind: 'info', text: carouselTexts[this.language].isLastPhoto });
    if ((mode === 'add') === (photo.type === 'odd')) {
      this.show(Math.min(position + 1, last));
      if (position === last) this.after(500, sayLast);
    } else if (last === 0) {
      this.navigation.goBack();
    } else {
      data.splice(position, 1);
      this.navigation.setParams({ data });
      this.after(500, () => this.show(Math.min(position, data.length - 1)));
      if (position === last - 1) this.after(1000, sayLast);
    }
  }

  _displayDeleteConfirmation(): void {
    if (this.state.isReady) this.setState(({ displayDelete }) => ({ displayDelete: !displayDelete }));
  }

  /** Takes the current photo out of the personal album. */
  async _putBin(): Promise<void> {
    const photo = this.photos[this.state.photoIndex];
    const position = photo && (await this._setNameTag('remove', photo));
    if (position === undefined) return;
    const dataSource = this.photos.filter((_photo, index) => index !== position);
    await this.grid?.share({ dataSource, total: dataSource.length });
    this.showNextTo(position, dataSource.length);
  }

  private readonly onRemoveAnswer = (confirmed: boolean): void => {
    this.setState({ displayDelete: false });
    if (confirmed) void this.unlessRunning('bin', () => this._putBin());
  };

  _downloadFile(photos: AIPhoto[]): Promise<void> {
    const show = (download: Download | null) => this.setState({ download });
    return this.unlessRunning('download', () =>
      savePhotos(photos, { ...this.begin(), directory: files.folders.temporary, show }),
    );
  }

  // Drawing. Null stands for the page and the cell that wait for more photos.

  _renderListFooter() {
    return <ActivityIndicator color={grey.white} />;
  }

  _renderThumbFooter() {
    return <ActivityIndicator color={grey.white} style={[cellSize(this.root.screenWidth), styles.smaller]} />;
  }

  /** A page without a picture: all but the current one. */
  readonly _renderListItem = (page: number) =>
    page < this.photos.length ? (
      <ActivityIndicator size="large" color={this.root.themeColor} aria-hidden />
    ) : (
      this._renderListFooter()
    );

  readonly _renderThumbItem = (photo: AIPhoto | null, position: number) =>
    photo ? (
      <Thumbnail
        uri={photo.thumbnail.sign_url}
        position={position}
        {...cellSize(this.root.screenWidth)}
        isCurrent={position === this.state.photoIndex}
        onPress={this.onThumbnailPress}
      />
    ) : (
      this._renderThumbFooter()
    );

  render() {
    const { params, photos } = this;
    const { isReady, photoIndex, displayDelete, download } = this.state;
    if (!isReady || photos.length === 0) return <View style={styles.page} />;
    const cells = this.grid?.hasMore ? [...photos, null] : [...photos];
    const photo = photos[photoIndex];
    const cell = cellSize(this.root.screenWidth);
    return (
      <View style={styles.page}>
        <View style={pageStyles.fill}>
          <PhotoPager
            ref={this.pager}
            photos={cells.map((one) => (one ? urlOf(one, params.quality) : ''))}
            initialIndex={Math.min(photoIndex, photos.length - 1)}
            neighbours={0}
            renderBlank={this._renderListItem}
            maxScale={10}
            onTurn={this._getPhotoIndex}
          />
          {photo && (
            <PhotoActions
              bookmarked={this.shared.bookmarkIds.includes(photo.id)}
              onBookmark={params.albumType === 'personal' ? undefined : () => this.bookmark(photo)}
              onSave={isDownloadable(params, photo) ? () => void this._downloadFile([photo]) : undefined}
            />
          )}
        </View>
        {this.fromResults && <NameTagCard photo={photo} position={photoIndex} onAnswer={this.onAnswer} />}
        <PhotoStrip
          ref={this.strip}
          cells={cells}
          renderCell={this._renderThumbItem}
          cellWidth={cell.width}
          across={thumbnailsAcross}
          onEndReached={() => this.grid?._fetchDataSource()}
          style={[styles.strip, { height: cell.height }]}
        />
        {displayDelete && <RemoveConfirmation onAnswer={this.onRemoveAnswer} />}
        {download && (
          <DownloadBox title={carouselTexts[this.language].downloadProgress} percent={download.downloadProgress} />
        )}
      </View>
    );
  }
}

const styles = StyleSheet.create({
  page: { flex: 1, backgroundColor: '#000' },
  strip: { flexGrow: 0, flexShrink: 0, margin: stripEdge },
  smaller: { transform: [{ scale: 0.8 }] },
});
