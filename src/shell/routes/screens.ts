import type { ScreenTable } from './screenOf';

/**
 * Where each route's screen comes from. A module runs when its first screen is opened, so that nobody pays for what
 * isn't shown. A route without an entry shows a page that names it.
 */
export const screens: ScreenTable = {
  MainScreen: () => require('../../home').MainScreen,
  ImageCropper: () => require('../../home').ImageCropper,
  Login: () => require('../../signin').Login,
  LoginTamsaPlumo: () => require('../../signin').LoginTamsaPlumo,
  Login_FirstLogin: () => require('../../signin').Login_FirstLogin,
  AddMember: () => require('../../signin').AddMember,
  Account: () => require('../../accounts').Account,
  NewNoticeList: () => require('../../noticelists').NewNoticeList,
  NewNoticeContent: () => require('../../notice').NewNoticeContent,
  NewNoticeWebView: () => require('../../notice').NewNoticeWebView,
  NewNoticeCodeView: () => require('../../notice').NewNoticeCodeView,
  NewNoticePaymentWebView: () => require('../../notice').NewNoticePaymentWebView,
  InAppBrowser: () => require('../../viewers').InAppBrowser,
  ImageViewerWithDownload: () => require('../../viewers').ImageViewerWithDownload,
  PDFViewer: () => require('../../viewers').PDFViewer,
  GroupChatPhotoCarousel: () => require('../../viewers').GroupChatPhotoCarousel,
  GroupChatVideoPlayer: () => require('../../viewers').GroupChatVideoPlayer,
};
