import type { LanguageCode } from '../lib/languages';
import type { FormFile } from '../platform/formFile';
import type { RegionCode } from '../platform/settings';
import type { ChatPushData, FamilySession, TamsaPlumoSession } from './records';

/** Called once: with the platform token and the platform's user record, or with neither. */
export type PlatformTokenDone = (token?: string, user?: TamsaPlumoSession) => void;

/**
 * What `App` and other screens may ask of a live screen, by the screen's name. A call through the registry is made only
 * when the entry is there: `references.MainScreen?._fetchMemberList()`.
 */
export interface LiveScreens {
  Router: {
    _getAsyncStorage(): void;
    _checkUser(familyToken: string): void;
    _convertToTamsaPlumoToken(familyToken: string, done: PlatformTokenDone): void;
    _convertToZurerAziradToken(token: string, deviceId: string, region: RegionCode, language: LanguageCode): void;
  };
  Login: {
    /** A closed sign-in screen still holds what was typed there; it no longer counts. */
    closed: boolean;
    state: Readonly<{ userName: string; userPassword: string; schoolCode: string }>;
    setState(change: { userName: string; userPassword: string }, done?: () => void): void;
    _startLoginRequest(): void;
  };
  MainScreen: {
    /** `asyncStorage` is null until the member accounts have been asked for. */
    state: Readonly<{ asyncStorage: FamilySession | null }>;
    _fetchMemberList(): void;
    _closeControlPanel(): void;
    /** Takes a new photo for the attendance system. */
    _finishCrop(photo: FormFile): void;
  };
  /** The home screen's drawer. */
  menu: {
    setState(change: { memberListIsOpened: boolean }): void;
  };
  Account: {
    /** `done` runs after a successful reload only. */
    _fetchUserGetAllMember(done?: () => void): void;
    /** What the button in its header does. */
    _changePassword(): void;
  };
  NewNoticeList: {
    setState(change: { noticePutTop: string[] }): void;
    _fetchData(): void;
    _handleBackPress(): boolean;
  };
  NewMessageList: {
    _fetchData(): void;
  };
  NewNoticeContent: {
    /** Goes away, at once or with a reminder to sign. */
    _goBack(forced: boolean): void;
  };
  NewNoticePaymentWebView: {
    _refreshWebView(): void;
    _handleBackPress(): boolean;
  };
  // What the buttons in the viewers' headers do.
  ImageViewerWithDownload: { _shareResource(): void };
  PDFViewer: { _shareResource(): void };
  GroupChatPhotoCarousel: { _shareResource(): void };
  GroupChatVideoPlayer: { backPressed(): boolean };
  GroupChatRoom: {
    state: Readonly<{ rowData: { topic?: unknown } }>;
    _axiosDataSource(reason: 'newMessage'): void;
  };
  GroupChatMain: {
    _fetchConversationInfo(record: ChatPushData, done: (record: ChatPushData) => void): void;
    _goChatRoomForNotif(record: ChatPushData): void;
  };
}

/** The live screens by name. An entry outlasts its screen until the next one of that name replaces it. */
export type ScreenRegistry = Partial<LiveScreens> & Partial<Record<string, unknown>>;
