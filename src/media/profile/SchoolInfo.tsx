import { createRef } from 'react';
import { ScrollView, StyleSheet, View } from 'react-native';
import { isUnanswered } from '../../api';
import { PagedScroll, type PagedScrollHandle } from '../../platform/pagedScroll';
import { type HeaderOptions, ScreenBase, type ScreenContext } from '../../shell';
import { grey, LoadFailure, RemoteImage, RenderOn } from '../../ui';
import { CentredText } from '../CentredText';
import { getProfile, noProfile, type SchoolProfile, schoolProfile } from './calls';
import { Details } from './Details';
import { Heading } from './Heading';
import { openContact } from './openContact';
import { bannersOf, type Contact } from './profile';
import { langPack } from './texts';

interface SchoolInfoState {
  rowData: SchoolProfile;
  bannerArr: readonly string[];
  activeBannerIndex: number;
  /** The school has said that it has no profile. */
  isEmptyData: boolean;
  hasFailed: boolean;
}

/** The school's photos, names and contacts, and what it says about itself. */
export class SchoolInfo extends ScreenBase<'SchoolInfo', SchoolInfoState> {
  readonly screenName = 'SchoolInfo';

  override state: SchoolInfoState = {
    rowData: schoolProfile({}),
    bannerArr: [],
    activeBannerIndex: 0,
    isEmptyData: false,
    hasFailed: false,
  };

  private readonly pager = createRef<PagedScrollHandle>();

  static override headerOptions(_: unknown, { app }: ScreenContext): HeaderOptions {
    return { title: langPack[app.state.language].title };
  }

  override didMount(): void {
    void this._fetchData();
  }

  async _fetchData(): Promise<void> {
    const { client, isStale } = this.begin();
    const response = await this.whileBusy(() => getProfile(client), 'isLoading');
    if (isStale()) return;
    this.setState({ hasFailed: isUnanswered(response) });
    if (!response.ok) return this.setState({ isEmptyData: response.result === noProfile });
    this.setState({ rowData: response.data, bannerArr: bannersOf(response.data) });
    const intervalid = setInterval(() => this._rotateBanner(), 5000);
    this.keep(() => clearInterval(intervalid));
  }

  _rotateBanner(): void {
    const { bannerArr, activeBannerIndex } = this.state;
    if (bannerArr.length < 2) return;
    const next = (activeBannerIndex + 1) % bannerArr.length;
    this.setState({ activeBannerIndex: next });
    this.pager.current?.scrollTo(next * this.root.screenWidth, next > 0);
  }

  readonly _onMainScrollViewScrollEnd = (x: number): void =>
    this.setState({ activeBannerIndex: Math.round(Math.round(x) / Math.round(this.root.screenWidth)) });

  /** The second half of a double tap would open the page once more. */
  private readonly openContact = (contact: Contact, url: string): void =>
    void this.unlessRunning('open', async () => void openContact(contact, url));

  private get pagerHeight(): number {
    return Math.trunc(this.root.screenHeight / 3);
  }

  _getBanners() {
    const size = { width: this.root.screenWidth, height: this.pagerHeight };
    return this.state.bannerArr.map((uri, index) => <RemoteImage key={index} uri={uri} style={size} />);
  }

  _getDotts() {
    const { screenHeight } = this.root;
    const side = Math.trunc(screenHeight / 70);
    const dot = { width: side, height: side, borderRadius: side / 2, marginHorizontal: Math.trunc(screenHeight / 140) };
    return this.state.bannerArr.map((_, index) => {
      const backgroundColor = index === this.state.activeBannerIndex ? grey.white : 'grey';
      return <View key={index} testID="dot" style={[dot, { backgroundColor }]} />;
    });
  }

  render() {
    const { language, screenWidth, screenHeight } = this.root;
    return <RenderOn values={[this.state, language, screenWidth, screenHeight]}>{() => this.renderPage()}</RenderOn>;
  }

  private renderPage() {
    const { rowData, bannerArr, isEmptyData, hasFailed } = this.state;
    if (hasFailed) {
      return (
        <View style={styles.page}>
          <LoadFailure what="page" onRetry={() => void this._fetchData()} />
        </View>
      );
    }
    if (isEmptyData) return <CentredText text={langPack[this.language].emptyData} />;
    return (
      <ScrollView style={styles.page}>
        {bannerArr.length > 0 && (
          <View testID="pager" style={{ height: this.pagerHeight }}>
            <PagedScroll ref={this.pager} onSwipeEnd={this._onMainScrollViewScrollEnd}>
              {this._getBanners()}
            </PagedScroll>
            {bannerArr.length > 1 && <View style={styles.dots}>{this._getDotts()}</View>}
          </View>
        )}
        <Heading profile={rowData} screenHeight={this.root.screenHeight} />
        <Details profile={rowData} onOpen={this.openContact} />
      </ScrollView>
    );
  }
}

const styles = StyleSheet.create({
  page: { flex: 1, backgroundColor: grey.white },
  dots: {
    ...StyleSheet.absoluteFill,
    top: '80%',
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'center',
    backgroundColor: 'rgba(52, 52, 52, 0.3)',
    pointerEvents: 'none',
  },
});
