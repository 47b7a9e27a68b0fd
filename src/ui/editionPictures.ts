// Apart from `pictures.ts`, since start-up needs these: a file registers all its pictures when it loads.
import type { AppType } from '../../settings/types';
import type { Picture } from './pictures';

/** Each edition's own mark, without a ground. */
export const editionIcons: Record<AppType, Picture> = {
  TAMSA_APP: require('../../assets/pictures/editions/icon_tamsa_transparent.png'),
  FENROW_APP: require('../../assets/pictures/editions/icon_fenrow_transparent.png'),
  OD_APP: require('../../assets/pictures/editions/icon_oduna_transparent.png'),
  KV_APP: require('../../assets/pictures/editions/icon_kv_transparent.png'),
  WB_APP: require('../../assets/pictures/editions/icon_wbkg_transparent.png'),
};

const tiles = {
  chatting: require('../../assets/pictures/tiles/appIcon_chatting_default.png'),
  message: require('../../assets/pictures/tiles/appIcon_message_default.png'),
  notice: require('../../assets/pictures/tiles/appIcon_notice_default.png'),
  noticeReport: require('../../assets/pictures/tiles/appIcon_noticeReport_default.png'),
  newNoticeReport: require('../../assets/pictures/tiles/appIcon_newNoticeReport_default.png'),
  calendar: require('../../assets/pictures/tiles/appIcon_calendar_default.png'),
  attendance: require('../../assets/pictures/tiles/appIcon_attendance_default.png'),
  attendanceReport: require('../../assets/pictures/tiles/appIcon_attendanceReport_default.png'),
  album: require('../../assets/pictures/tiles/appIcon_album_default.png'),
  video: require('../../assets/pictures/tiles/appIcon_video_default.png'),
  memberList: require('../../assets/pictures/tiles/appIcon_memberList_default.png'),
  library: require('../../assets/pictures/tiles/appIcon_library_default.png'),
  schoolInfo: require('../../assets/pictures/tiles/appIcon_schoolInfo_default.png'),
  attendanceImage: require('../../assets/pictures/tiles/appIcon_attendanceImage_default.png'),
  health: require('../../assets/pictures/tiles/appIcon_health_default.png'),
  rat: require('../../assets/pictures/tiles/appIcon_rat_default.png'),
  leave: require('../../assets/pictures/tiles/appIcon_leave_default.png'),
  isbn: require('../../assets/pictures/tiles/appIcon_isbn_default.png'),
  combinedNoticeReport: require('../../assets/pictures/tiles/appIcon_combinedNoticeReport_default.png'),
  aialbum: require('../../assets/pictures/tiles/appIcon_aialbum_default.png'),
  paymentHistory: require('../../assets/pictures/tiles/appIcon_paymentHistory_default.png'),
} satisfies Record<string, Picture>;
const defaultTiles = {
  form: require('../../assets/pictures/tiles/appIcon_form_default.png'),
  ...tiles,
} satisfies Record<string, Picture>;

export type TileKey = keyof typeof defaultTiles;
export type TilePictures = Partial<Record<TileKey, Picture>>;

/** The pictures of the home tiles in each edition. */
export const tilePictures: Record<AppType, TilePictures> = {
  TAMSA_APP: defaultTiles,
  FENROW_APP: defaultTiles,
  OD_APP: {
    ...tiles,
    message: require('../../assets/pictures/tiles/appIcon_message_od.png'),
    notice: require('../../assets/pictures/tiles/appIcon_notice_od.png'),
    calendar: require('../../assets/pictures/tiles/appIcon_calendar_od.png'),
    album: require('../../assets/pictures/tiles/appIcon_album_od.png'),
    video: require('../../assets/pictures/tiles/appIcon_video_od.png'),
    schoolInfo: require('../../assets/pictures/tiles/appIcon_schoolInfo_od.png'),
  },
  KV_APP: defaultTiles,
  WB_APP: defaultTiles,
};
