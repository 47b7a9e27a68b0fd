/*
 * Shows the videos that fit a chain of filters. A change at one level empties the list, then
 * fetches the choices of the level below, whose result counts as a change in turn, until no level
 * is left and the videos are fetched. Named operations let a later change overtake the requests of
 * an earlier one, so results are checked for staleness after each wait. `videos` holds the mode's
 * videos unfiltered, and the state what is shown of them. A failure is recorded by its step, from
 * which `retry` goes on.
 */
import { StyleSheet, View } from 'react-native';
import type { Id } from '../../api';
import { sameId } from '../../lib/sameId';
import { type HeaderOptions, isStaff, ScreenBase, type ScreenContext } from '../../shell';
import { EmptyList, ListFrame, LoadFailure, showToast } from '../../ui';
import { askToChoose, type Choice } from '../choices';
import { onlyBookmarked, readBookmarks, toggleBookmark } from './bookmarks';
import { getVideos } from './calls';
import { fetchLevel } from './fetchLevel';
import { choicesOf, type Filters, type Level, levelBelow, modesOffered } from './filters';
import { openVideo } from './openVideo';
import type { SchoolVideo } from './schoolVideo';
import { langPack } from './texts';
import { type Picker, VideoFilters } from './VideoFilters';
import { VideoRow } from './VideoRow';

/**
 * Includes the filters themselves, so the whole state can be passed on wherever `Filters` are
 * wanted.
 */
interface VideoListState extends Filters {
  videoData: readonly SchoolVideo[];
  bookmarks: readonly Id[];
  picker: Picker | '';
  /** False once the list is known; the text of an empty one waits for that. */
  isRefreshing: boolean;
  /** What could not be had: the choices of a filter, without which there is no list, the list or its rest, or its news. */
  failed: Level | 'videos' | 'news' | null;
}

/** The school's videos: a family sees the child's, staff choose year, grade, class and pupil. */
export class VideoList extends ScreenBase<'VideoList', VideoListState> {
  readonly screenName = 'VideoList';

  private readonly isStaff = isStaff(this.root.asyncStorage);
  /** The mode's videos as far as they have come, whether bookmarked or not. */
  private videos: readonly SchoolVideo[] = [];

  override state: VideoListState = {
    mode: 'all',
    yearId: '',
    isCurrent: false,
    gradeId: '',
    classId: '',
    studentId: '',
    yearData: [],
    gradeData: [],
    classData: [],
    studentData: [],
    videoData: [],
    bookmarks: [],
    picker: '',
    isRefreshing: true,
    failed: null,
  };

  static override headerOptions(_: unknown, { app }: ScreenContext): HeaderOptions {
    return { title: langPack[app.state.language].title };
  }

  override didMount(): void {
    if (!this.isStaff) {
      // A family's filters come from the stored child, with the year taken as the current one.
      // Staff start with empty ids.
      const { year_id, grade_id, class_id, id } = this.root.asyncStorage;
      this.setState({ yearId: year_id, isCurrent: true, gradeId: grade_id, classId: class_id, studentId: id });
    }
    // The bookmarks have to be in the state before the first list, which may be filtered by them.
    void readBookmarks().then(async (bookmarks) => {
      await this.setStateAsync({ bookmarks });
      if (!this.closed) await this._fetchFilterData('year');
    });
  }

  override refresh(): void {
    // After a failure a refresh repeats the failed step; during a first load it does nothing.
    if (this.state.failed) this.retry();
    else if (!this.state.isRefreshing) void this.lookAgain();
  }

  private async lookAgain(): Promise<void> {
    const operation = this.begin('list');
    // Starts from an empty list, unlike `_fetchVideoData`, and replaces the rows only by a whole
    // result. Otherwise the old ones stay, with the failure noted as `news`.
    const { videos, isWhole } = await getVideos(operation, this.state, []);
    if (operation.isStale()) return;
    if (isWhole) this.show(videos);
    this.setState({ failed: isWhole ? null : 'news' });
  }

  async _fetchFilterData(level: Level): Promise<void> {
    // The years are fetched only once, so a mode that is chosen meanwhile must not overtake them.
    const operation = this.begin(level === 'year' ? 'years' : 'list');
    this.setState({ failed: null });
    const change = await this.whileBusy(() => fetchLevel(level, this.state, operation));
    if (operation.isStale()) return;
    // Without these choices the chain stops here; the level's name tells `retry` what to fetch.
    if (!change) return this.setState({ failed: level });
    // Without pupils there is nothing to fetch videos for, so the chain ends and the text for an
    // empty list may appear.
    if (change.studentData?.length === 0)
      this.setState((state) => ({ ...state, ...change, isRefreshing: false, failed: null }));
    else this.changeFilters(level, change);
  }

  async _fetchVideoData(): Promise<void> {
    const operation = this.begin('list');
    this.setState({ failed: null });
    // Passes on what has already come, so a retry can continue from there.
    const { videos, isWhole } = await this.whileBusy(() => getVideos(operation, this.state, this.videos));
    if (operation.isStale()) return;
    this.show(videos);
    // A part of the list is shown too, but it counts as unfinished until the rest arrives.
    this.setState({ isRefreshing: !isWhole, failed: isWhole ? null : 'videos' });
  }

  /**
   * The unfiltered videos are kept as well, since a later fetch continues from them and not from
   * the bookmarked ones.
   */
  private show(videos: readonly SchoolVideo[]): void {
    this.videos = videos;
    this.setState(({ mode, bookmarks }) => ({
      videoData: mode === 'bookmark' ? onlyBookmarked(videos, bookmarks) : videos,
    }));
  }

  /** Empties the list, and fetches what follows from a change at this level: the next filter, or the videos. */
  private changeFilters(level: Level, change: Partial<Filters>): void {
    // Begun before the state changes, so that a running list request turns stale and can't fill
    // the emptied list.
    const { isStale } = this.begin('list');
    this.videos = [];
    // The next step waits for the callback, because it reads the new filters from `this.state`.
    // Another change may have come by then, hence the check.
    this.setState(
      (state) => ({ ...state, ...change, videoData: [], isRefreshing: true, failed: null }),
      () => {
        if (isStale()) return;
        const below = levelBelow(level, this.state.mode, this.isStaff);
        void (below ? this._fetchFilterData(below) : this._fetchVideoData());
      },
    );
  }

  private readonly openPicker = (picker: Picker): void => {
    const texts = langPack[this.language];
    const ask = <Key extends Id>(choices: readonly Choice<Key>[], chosen: Id, choose: (id: Key) => void) => {
      // With no choices, or while another sheet is open, a press does nothing.
      if (choices.length === 0 || this.state.picker !== '') return;
      this.setState({ picker });
      askToChoose(choices, { title: texts.pleaseChoose, cancel: texts.cancel }, (choice) => {
        // The picker is cleared after a cancel as well, or no sheet could open again. Choosing the
        // present value fetches nothing.
        this.setState({ picker: '' });
        if (choice && !sameId(choice.id, chosen)) choose(choice.id);
      });
    };

    if (picker === 'mode') {
      const modes = modesOffered(this.state.isCurrent, this.isStaff).map((id) => ({ id, name: texts[`${id}Album`] }));
      // A new mode enters at the year level: the years stay, and what lies below them is fetched
      // anew.
      ask(modes, this.state.mode, (mode) => this.changeFilters('year', { mode }));
    } else {
      ask(choicesOf(picker, this.state), this.state[`${picker}Id`], (id) =>
        picker === 'year' ? this.chooseYear(id) : this.changeFilters(picker, { [`${picker}Id`]: id }),
      );
    }
  };

  private chooseYear(yearId: Id): void {
    // The chosen year's status is kept as `isCurrent`, which also decides on the modes offered.
    const isCurrent = this.state.yearData.find(({ id }) => id === yearId)?.status === 'CURRENT';
    // In `student` mode a year that isn't current is refused with a toast, and the filters stay as
    // they were.
    if (isCurrent || this.state.mode !== 'student') this.changeFilters('year', { yearId, isCurrent });
    else showToast({ kind: 'error', text: langPack[this.language].autoSwitch });
  }

  /**
   * The display changes after the toggle is stored; a failure leaves it alone. In `bookmark` mode
   * a video that loses its mark leaves the list at once.
   */
  readonly _setBookmark = async (id: Id): Promise<void> => {
    const bookmarks = await toggleBookmark(id).catch(() => null);
    if (!bookmarks) return;
    this.setState(({ mode, videoData }) => ({
      bookmarks,
      videoData: mode === 'bookmark' ? onlyBookmarked(videoData, bookmarks) : videoData,
    }));
  };

  /** The second half of a double tap would open a web page once more. */
  private readonly openVideo = (video: SchoolVideo): void =>
    void this.unlessRunning('open', async () => openVideo(video, this.navigation));

  _renderListItem(video: SchoolVideo, position: number) {
    return (
      <VideoRow
        video={video}
        position={position}
        isBookmarked={this.state.bookmarks.includes(video.id)}
        screenWidth={this.root.screenWidth}
        language={this.language}
        onOpen={this.openVideo}
        onBookmark={this._setBookmark}
      />
    );
  }

  private readonly retry = (): void => {
    const { failed } = this.state;
    // Failed news keep the rows and look again; `videos` continues the list, and anything else is
    // the level whose choices are missing.
    if (failed === 'news') void this.whileBusy(() => this.lookAgain());
    else if (failed) void (failed === 'videos' ? this._fetchVideoData() : this._fetchFilterData(failed));
  };

  /**
   * The order counts: a failure goes before waiting, and the text for an empty list comes last,
   * when the answer is known.
   */
  _renderEmptyItem() {
    const { failed, isRefreshing } = this.state;
    if (failed) return <LoadFailure what="list" dark onRetry={this.retry} />;
    if (isRefreshing) return null;
    return (
      <EmptyList text={langPack[this.language].emptyText} picture="video" style={{ color: this.root.themeColor }} />
    );
  }

  /**
   * With rows on the page, failed news and a failed rest get separate retry handlers; without
   * rows, the empty item covers each failure.
   */
  render() {
    const { videoData, picker, failed } = this.state;
    return (
      <View style={styles.page}>
        <VideoFilters filters={this.state} isStaff={this.isStaff} picker={picker} onPress={this.openPicker} />
        {videoData.length === 0 ? (
          this._renderEmptyItem()
        ) : (
          <ListFrame
            dark
            rows={videoData}
            renderRow={(video, position) => this._renderListItem(video, position)}
            onRetry={failed === 'news' && this.retry}
            onRetryPage={failed !== null && failed !== 'news' && this.retry}
          />
        )}
      </View>
    );
  }
}

const styles = StyleSheet.create({ page: { flex: 1, backgroundColor: '#000' } });
