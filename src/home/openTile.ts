import type { AppHandle, FamilySession, ScreenNavigation } from '../shell';
import { isParent, pinnedNotices } from '../shell';
import { showActionSheet } from '../ui';
import { openSiblingApp } from './siblingApp';
import { langPack } from './texts';
import { albumsOf, type Tile } from './tiles';

interface Home {
  app: AppHandle;
  navigation: ScreenNavigation;
  /** The member as the home screen shows them. */
  member: FamilySession;
  showAttendancePhoto: () => void;
}

/** What a tap on a tile does. */
export function openTile({ tap }: Tile, { app, navigation, member, showAttendancePhoto }: Home): void {
  switch (tap) {
    case 'siblingApp':
      return void openSiblingApp(app.state);
    case 'notices':
      return void pinnedNotices().then((noticePutTop) => navigation.navigate('NewNoticeList', { noticePutTop }));
    case 'albums':
      return isParent(member) ? navigation.navigate('AlbumList', albumsOf('STUDENT')) : chooseAlbums(app, navigation);
    case 'attendanceImage':
      return showAttendancePhoto();
    case 'FormWebView':
      // The app has no such route: the tile opens nothing.
      return;
    default:
      return navigation.navigate(...tap(!app.state.hideCalendar));
  }
}

/** Staff see the albums as the families do, or as the school does. */
function chooseAlbums(app: AppHandle, navigation: ScreenNavigation): void {
  const texts = langPack[app.state.language];
  const views = ['STUDENT', 'SCHOOL'] as const;
  showActionSheet({
    title: texts.album_actionSheetTitle,
    options: [texts.album_studentInterFace, texts.album_teacherInterFace, texts.cancel],
    cancelIndex: 2,
    onChoose(index) {
      const view = views[index];
      if (view) navigation.navigate('AlbumList', albumsOf(view));
    },
  });
}
