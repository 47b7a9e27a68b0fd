import { createRef } from 'react';
import { StyleSheet, View } from 'react-native';
import { sendInOrder } from '../lib/sendInOrder';
import { isTabletSize } from '../lib/tablet';
import { toggled } from '../lib/toggled';
import { files, uriOf } from '../platform/files';
import { orientation } from '../platform/orientation';
import {
  ScreenBase,
  type HeaderOptions,
  type ScreenContext,
  type ScreenNavigation,
  type ScreenProps,
  tellNoSuccess,
} from '../shell';
import { LoadFailure, showActionSheet, touchSize } from '../ui';
import { PhotoPager, type PhotoPagerHandle, PhotoStrip, type PhotoStripHandle } from '../ui/photos';
import { downloadFile, photoFileName, shareFile } from '../viewers';
import { getPhotos, setCover } from './calls';
import { allowsDownload, isStaffView } from './params';
import { BottomBar } from './photos/components/BottomBar';
import { CarouselActions } from './photos/components/CarouselActions';
import { PageHead } from './photos/components/PageHead';
import { RunBox } from './photos/components/RunBox';
import { Thumbnail } from './photos/components/Thumbnail';
import { fromCarousel, runBehindBox, type RunProgress, saveToGallery, tell } from './photos/runs';
import { carouselTexts, photoTexts } from './photos/texts';
import type { AlbumPhoto } from './records';

const qualities = ['high', 'medium', 'low'] as const;
const fileOfQuality = { high: 'origin_file', medium: 'src_file', low: 'thumbnail' } as const;

interface PhotoCarouselState {
  rawData: AlbumPhoto[];
  /** The album's photos could not be had. */
  hasFailed: boolean;
  photoIndex: number;
  toolBarHidden: boolean;
  run: RunProgress | null;
}

/** An album's photos one by one, on black. Its marks are the grid's; they and the quality stand in the parameters. */
export class PhotoCarousel extends ScreenBase<'PhotoCarousel', PhotoCarouselState> {
  readonly screenName = 'PhotoCarousel';
  override state: PhotoCarouselState = {
    rawData: [],
    hasFailed: false,
    photoIndex: this.params.photoIndex,
    toolBarHidden: false,
    run: null,
  };

  private readonly pager = createRef<PhotoPagerHandle>();
  private readonly strip = createRef<PhotoStripHandle>();
  private readonly isTablet = isTabletSize({ width: this.root.screenWidth, height: this.root.screenHeight });
  private readonly across = this.isTablet ? 9 : 5;
  private readonly thumbnailSize = Math.floor(this.root.screenWidth / this.across);

  static override headerOptions({ params }: ScreenNavigation<'PhotoCarousel'>, { app }: ScreenContext): HeaderOptions {
    return {
      title: carouselTexts[app.state.language].title,
      backgroundColor: '#000',
      rightWidth: touchSize + (isStaffView(params) ? touchSize : 100),
      right: (
        <CarouselActions
          params={params}
          onPress={(operation) => void app.state.references.PhotoCarousel?.[operation]()}
        />
      ),
    };
  }

  private get shownPhoto(): AlbumPhoto | undefined {
    return this.state.rawData[this.state.photoIndex];
  }

  private get isLandscape(): boolean {
    return this.root.screenWidth > this.root.screenHeight;
  }

  override didMount(): void {
    void this._fetchData();
  }

  /** The progress box lies above all screens, so it follows its run also while this one is covered. */
  override shouldRender(props: ScreenProps<'PhotoCarousel'>, state: PhotoCarouselState): boolean {
    return state.run !== this.state.run || super.shouldRender(props, state);
  }

  async _fetchData(): Promise<void> {
    const { client, isStale } = this.begin();
    this.setState({ hasFailed: false });
    const rawData = await getPhotos(client, this.params);
    if (isStale()) return;
    if (!rawData?.length) return this.setState({ hasFailed: true });
    this.setState({ rawData, photoIndex: Math.min(this.state.photoIndex, rawData.length - 1) });
  }

  readonly _onMomentumScrollEnd = (photoIndex: number): void => {
    this.setState({ photoIndex });
    this.strip.current?.scrollTo(photoIndex);
  };

  private readonly onThumbnailPress = (photoIndex: number): void => {
    this.setState({ photoIndex });
    this.pager.current?.show(photoIndex);
  };

  readonly _toggleToolBar = (): void => this.setState(({ toolBarHidden }) => ({ toolBarHidden: !toolBarHidden }));

  chooseQuality(): void {
    const texts = carouselTexts[this.language];
    showActionSheet({
      title: texts.displayQuality,
      options: [...qualities.map((quality) => texts[`${quality}Quality`]), photoTexts[this.language].cancel],
      cancelIndex: qualities.length,
      onChoose: (index) => this.navigation.setParams({ quality: qualities[index] ?? this.params.quality }),
    });
  }

  // Marks

  _selectPhoto(position: number, { photo_id }: AlbumPhoto): void {
    this.navigation.setParams({ selectedPhotos: toggled(this.params.selectedPhotos, position) });
    this.params.openBy._selectPhoto(position, photo_id);
  }

  readonly _deselectAll = (): void => {
    this.navigation.setParams({ selectedPhotos: [] });
    this.params.openBy._deselectAll();
  };

  private isMarked(position: number): boolean | undefined {
    return allowsDownload(this.params) ? this.params.selectedPhotos.includes(position) : undefined;
  }

  // Keeping photos, and the cover

  _ownPhoto(): void {
    if (!this.shownPhoto) return;
    if (this.params.selectedPhotos.length === 0) return void this._sharePhoto(this.shownPhoto);
    if (!this.isLandscape) return void this._downloadPhoto();
    void orientation.lockToPortrait();
    this.after(350, () => void this._downloadPhoto());
  }

  _sharePhoto({ origin_file: url }: AlbumPhoto): Promise<void> {
    return shareFile(this, async () => {
      if (url === '') throw new Error('The photo has no url.');
      return uriOf(await downloadFile(url, files.folders.temporary, photoFileName(url)));
    });
  }

  _downloadPhoto(): Promise<void> {
    const { selectedPhotos } = this.params;
    const photos = selectedPhotos.map((position) => this.state.rawData[position]);
    return runBehindBox(this, photos.length, async (run) => {
      const left = await saveToGallery(run, photos, fromCarousel);
      if (left.length === 0) return this._deselectAll();
      const isLeft = (_position: number, index: number) => left.includes(index);
      this.navigation.setParams({ selectedPhotos: selectedPhotos.filter(isLeft) });
      selectedPhotos.forEach((position, index) => {
        if (!left.includes(index)) this.params.openBy._selectPhoto(position, photos[index]!.photo_id);
      });
    });
  }

  /** The cover that was chosen last. */
  private cover: { photo?: AlbumPhoto } = {};

  /** The outcome is told also after Back, since the album list shows it. */
  async _setCoverRequest(): Promise<void> {
    const photo = this.shownPhoto;
    if (!photo) return;
    // Whoever comes back to a photo after another one means it.
    if (this.cover.photo !== photo) this.cover = { photo };
    await this.unlessRunning(this.cover, async () => {
      const { client } = this.begin();
      const { albumId } = this.params;
      const response = await sendInOrder(`cover ${albumId}`, () => setCover(client, albumId, photo.photo_id));
      const { message, setCover_success, setCover_failed } = carouselTexts[this.language];
      if (!response.ok) tellNoSuccess(client, response, setCover_failed, message);
      else if (client.isCurrent()) await tell(message, setCover_success, this.language);
      this.root.references.AlbumList?._onRefresh();
    });
  }

  _renderThumbnailListItem({ thumbnail }: AlbumPhoto, position: number) {
    return (
      <Thumbnail
        uri={thumbnail}
        position={position}
        side={this.thumbnailSize}
        isCurrent={position === this.state.photoIndex}
        marked={this.isMarked(position)}
        onPress={this.onThumbnailPress}
      />
    );
  }

  private renderPages(shown: AlbumPhoto) {
    const { rawData, photoIndex } = this.state;
    const file = fileOfQuality[this.params.quality];
    const marksAcross = 10 + (this.isTablet ? 10 : 0) + (this.isLandscape ? 10 : 0);
    return (
      <>
        <PhotoPager
          ref={this.pager}
          photos={rawData.map((photo) => photo[file])}
          initialIndex={photoIndex}
          neighbours={1}
          maxScale={10}
          onTurn={this._onMomentumScrollEnd}
          onTap={this._toggleToolBar}
        />
        <PageHead
          caption={shown.file_name || 'Unnamed'}
          marked={this.isMarked(photoIndex)}
          markSize={this.root.screenWidth / marksAcross}
          onMark={() => this._selectPhoto(photoIndex, shown)}
        />
      </>
    );
  }

  render() {
    const { params, shownPhoto } = this;
    const { rawData, hasFailed, photoIndex, toolBarHidden, run } = this.state;
    return (
      <View style={styles.page}>
        {shownPhoto && this.renderPages(shownPhoto)}
        {hasFailed && <LoadFailure what="photo" dark onRetry={() => void this._fetchData()} />}
        <BottomBar
          hidden={toolBarHidden}
          // The album may have changed since the list counted it.
          position={`${photoIndex + 1}/${rawData.length || params.totalFile}`}
          count={allowsDownload(params) ? params.selectedPhotos.length : undefined}
          onDeselectAll={this._deselectAll}
          stripHeight={this.thumbnailSize}
        >
          <PhotoStrip
            ref={this.strip}
            cells={rawData}
            renderCell={(photo, position) => this._renderThumbnailListItem(photo, position)}
            cellWidth={this.thumbnailSize}
            across={this.across}
            style={styles.strip}
          />
        </BottomBar>
        {run && (
          <RunBox run={run} label={carouselTexts[this.language].downloadProgress} backdrop="rgba(25,25,25,0.55)" />
        )}
      </View>
    );
  }
}

const styles = StyleSheet.create({
  page: { flex: 1, overflow: 'hidden', backgroundColor: '#000' },
  strip: { backgroundColor: '#000' },
});
