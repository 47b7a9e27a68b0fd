import type { ScreenClass } from '../ScreenBase';
import type { RouteName } from './table';

/**
 * Where each route's screen comes from. A module is loaded when its first screen is opened, so that start-up pays for
 * nothing that isn't shown. A route without an entry shows a page that names it.
 */
const screens: Partial<Record<RouteName, () => ScreenClass>> = {
  PreBlank: () => require('../startup').PreBlank,
  Blank: () => require('../startup').Blank,
  Router: () => require('../startup').Router,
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

export const screenOf = (name: RouteName): ScreenClass =>
  screens[name]?.() ?? (require('./NotBuiltYet').NotBuiltYet as ScreenClass);
