import type * as Accounts from '../../accounts';
import type * as AiAlbum from '../../aialbum';
import type * as Attendance from '../../attendance';
import type * as Albums from '../../albums';
import type * as Bind from '../../bind';
import type * as GroupChat from '../../groupchat';
import type * as Home from '../../home';
import type * as Media from '../../media';
import type * as Leave from '../../leave';
import type * as Notice from '../../notice';
import type * as NoticeLists from '../../noticelists';
import type * as NoticeReports from '../../noticereports';
import type * as SignIn from '../../signin';
import type * as Viewers from '../../viewers';
import type { ScreenTable } from './screenOf';

const accounts = (): typeof Accounts => require('../../accounts');
const aialbum = (): typeof AiAlbum => require('../../aialbum');
const attendance = (): typeof Attendance => require('../../attendance');
const albums = (): typeof Albums => require('../../albums');
const bind = (): typeof Bind => require('../../bind');
const groupchat = (): typeof GroupChat => require('../../groupchat');
const home = (): typeof Home => require('../../home');
const media = (): typeof Media => require('../../media');
const leave = (): typeof Leave => require('../../leave');
const notice = (): typeof Notice => require('../../notice');
const noticelists = (): typeof NoticeLists => require('../../noticelists');
const noticereports = (): typeof NoticeReports => require('../../noticereports');
const signin = (): typeof SignIn => require('../../signin');
const viewers = (): typeof Viewers => require('../../viewers');

/**
 * Where each route's screen comes from. A module runs when its first screen is opened, so that nobody pays for what
 * isn't shown.
 */
export const screens: ScreenTable = {
  Account: () => accounts().Account,
  AccountEdit: () => accounts().AccountEdit,

  AIAlbumList: () => aialbum().AIAlbumList,
  AIConsent: () => aialbum().AIConsent,
  AIFaceDetector: () => aialbum().AIFaceDetector,
  AIUpload: () => aialbum().AIUpload,
  AISetupDone: () => aialbum().AISetupDone,
  AIPhotoList: () => aialbum().AIPhotoList,
  AIPhotoSectionList: () => aialbum().AIPhotoSectionList,
  AIPhotoCarousel: () => aialbum().AIPhotoCarousel,
  AIPhotoLibrary: () => aialbum().AIPhotoLibrary,

  AttendanceList: () => attendance().AttendanceList,
  AttendanceReportClassList: () => attendance().AttendanceReportClassList,
  AttendanceReportRecordByClass: () => attendance().AttendanceReportRecordByClass,
  HealthList: () => attendance().HealthList,
  AlbumList: () => albums().AlbumList,
  PhotoList: () => albums().PhotoList,
  PhotoCarousel: () => albums().PhotoCarousel,
  PhotoLibrary: () => albums().PhotoLibrary,

  AttendanceApplyLeave: () => leave().AttendanceApplyLeave,
  AttendanceApproveLeave: () => leave().AttendanceApproveLeave,
  BindNavigator: () => bind().BindNavigator,
  GroupChatMain: () => groupchat().GroupChatMain,
  GroupChatRoom: () => groupchat().GroupChatRoom,
  GroupChatUsers: () => groupchat().GroupChatUsers,
  GroupChatDownloadList: () => groupchat().GroupChatDownloadList,

  MainScreen: () => home().MainScreen,
  Menu: () => home().MenuScreen,
  ImageCropper: () => home().ImageCropper,

  VideoList: () => media().VideoList,
  YoutubePlayer: () => media().YouTubePlayer,
  VideoContent: () => media().VideoContent,
  Video: () => media().Video,
  VideoFilter: () => media().VideoFilter,
  Library: () => media().Library,
  LibraryFilter: () => media().LibraryFilter,
  MemberList: () => media().MemberList,
  SchoolInfo: () => media().SchoolInfo,
  BarcodeCamera: () => media().BarcodeCamera,

  NewNoticeContent: () => notice().NewNoticeContent,
  NewNoticeWebView: () => notice().NewNoticeWebView,
  NewNoticeCodeView: () => notice().NewNoticeCodeView,
  NewNoticePaymentWebView: () => notice().NewNoticePaymentWebView,
  NewNoticeReceipt: () => notice().NewNoticeReceipt,

  NewNoticeList: () => noticelists().NewNoticeList,
  NewMessageList: () => noticelists().NewMessageList,
  CalendarList: () => noticelists().CalendarList,

  NoticeReportNoticeList: () => noticereports().NoticeReportNoticeList,
  NoticeReportReadLogSummary: () => noticereports().NoticeReportReadLogSummary,
  NoticeReportReadLogByClass: () => noticereports().NoticeReportReadLogByClass,
  NoticeReportVoteResponseByUser: () => noticereports().NoticeReportVoteResponseByUser,
  NoticeReportVoteResponseBySchool: () => noticereports().NoticeReportVoteResponseBySchool,
  NoticeReportVoteResponseByItem: () => noticereports().NoticeReportVoteResponseByItem,
  NewNoticeReportNoticeList: () => noticereports().NewNoticeReportNoticeList,

  Login: () => signin().Login,
  LoginTamsaPlumo: () => signin().LoginTamsaPlumo,
  Login_FirstLogin: () => signin().Login_FirstLogin,
  AddMember: () => signin().AddMember,
  PasswordNavigator: () => signin().PasswordNavigator,
  PreviousLogins: () => signin().PreviousLogins,

  AVPlayerWithDownload: () => viewers().AVPlayerWithDownload,
  Support: () => viewers().Support,
  SupportForm: () => viewers().SupportForm,
  VoiceRecorder: () => viewers().VoiceRecorder,
  UserAgreement: () => viewers().UserAgreement,
  InAppBrowser: () => viewers().InAppBrowser,
  ImageViewerWithDownload: () => viewers().ImageViewerWithDownload,
  VideoLibrary: () => viewers().VideoLibrary,
  PDFViewer: () => viewers().PDFViewer,
  GroupChatPhotoCarousel: () => viewers().GroupChatPhotoCarousel,
  GroupChatVideoPlayer: () => viewers().GroupChatVideoPlayer,
};
