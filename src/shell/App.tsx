import type { NavigationState } from '@react-navigation/native';
import { Component } from 'react';
import type { ApiResult, Id } from '../api';
import { dateText, datetimeText, timeText } from '../lib/dates';
import { listeners } from '../lib/listeners';
import { appLifeCycle, type AppStateName } from '../platform/appState';
import { cookies } from '../platform/cookies';
import { device } from '../platform/device';
import { links } from '../platform/links';
import { orientation } from '../platform/orientation';
import type { AppleNotification, GoogleMessage } from '../platform/push';
import { settings } from '../platform/settings';
import { system } from '../platform/system';
import { systemBars, type SystemBarsReport } from '../platform/systemBars';
import { showAlert, type AlertButton } from '../ui/alert';
import { clearLayers, endQuestion } from '../ui/layers';
import { accountStep, beginAccountChange } from './account/accountChange';
import { loopMemberList } from './account/memberLoop';
import { requestFamilyToken, requestPlatformToken } from './account/platformToken';
import { rememberLogin, rememberPassword } from './account/previousLogins';
import { completeRegistration } from './account/registerDevice';
import { storeLogin } from './account/storeLogin';
import { _emptyAsyncStorage, signOut } from './account/signOut';
import { swapFromAnywhere } from './account/swapAccount';
import { countBadges } from './badges/noticeBadges';
import { countGroupChat } from './badges/groupChatBadge';
import { resetServerBadge } from './badges/serverBadge';
import { watchGroupChat } from './badges/watchGroupChat';
import { clientOf, memberKey } from './client';
import { confirmOwner, ownerRefusal } from './confirmOwner';
import type { AppHandle } from './contract';
import { followLink, handleLink, receiveLink } from './links/receive';
import { replyToSibling } from './links/sibling';
import { _getCurrentRouteName, closeMemberScreens, stack } from './navigation';
import { toggleBookmark, togglePin } from './noticeMarks';
import { setUpApplePush } from './notifications/applePush';
import { offerSwap } from './notifications/chatPush';
import { storeChatPush } from './notifications/chatStore';
import { appStateChanged } from './notifications/foreground';
import { setUpGooglePush } from './notifications/googlePush';
import { clearDelivered } from './notifications/handled';
import { emptyNotifications, storeMessage } from './notifications/queue';
import { handleDelivered, handleInitial, handleLocal } from './notifications/receive';
import type { ReceivedPush } from './notifications/readPush';
import { readNotificationStatus } from './notifications/status';
import type { PermissionKind, PickedAssets, PickerSource } from './operations';
import { Overlays } from './overlays/Overlays';
import { sendSupportMail } from './overlays/support/sendSupportMail';
import { NoNotificationDialog, SupportDialog, TroubleShootPage } from './overlays/support/views';
import { checkPermissions } from './permissions/checkPermissions';
import { checkPicked } from './permissions/checkPicked';
import type { ChatPushData, FamilySession } from './records';
import { isSignedIn } from './records';
import { initialRootState, type RootState } from './rootState';
import { startUp } from './startup/chain';
import { langPack } from './texts';

/**
 * The root component. It holds the shared state, renders the stack of screens, listens to everything that happens outside
 * the app, and offers the operations that screens share. What an operation does stands in the file it calls.
 */
export class App extends Component<object, RootState> implements AppHandle {
  override state = initialRootState(system, device, settings, appLifeCycle.current());

  get _langPack() {
    return langPack;
  }

  private subscriptions: (() => void)[] = [];

  private readonly merges = listeners<Partial<RootState>>();

  /** Who was signed in last. */
  private lastMember = '';

  // The shared state

  merge(change: Partial<RootState>, done?: () => void): void {
    this.setState(change as RootState, done);
  }

  override setState<Key extends keyof RootState>(change: Pick<RootState, Key>, done?: () => void): void {
    super.setState(change, done);
    this.merges.emit(change);
  }

  /** Calls back as a merge is asked for, before it is in place. Returns the unsubscribe function. */
  readonly onMerge = this.merges.add;

  mergeAsync(change: Partial<RootState>): Promise<void> {
    return new Promise((resolve) => this.merge(change, resolve));
  }

  write(change: Partial<RootState>): void {
    Object.assign(this.state, change);
  }

  // Life cycle

  override UNSAFE_componentWillMount(): void {
    // Android may open the app's window anew: dialogs and screens of the last one would act on what is no more.
    clearLayers();
    stack.ref.current = null;
    this.subscriptions = [
      appLifeCycle.onChange((state) => this._onAppStateChange(state)),
      systemBars.onChange((shown) => this._onImmersiveModeChange(shown)),
      links.onLink((url) => this._onLink(url)),
    ];
    void orientation.lockToPortrait();
    void links.initial().then((url) => this._onStartLink(url));
  }

  override componentDidMount(): void {
    this._startUp();
  }

  _startUp(): void {
    void startUp(this, () => this._initNotification());
  }

  override shouldComponentUpdate(_props: object, next: RootState): boolean {
    this._watchGroupChat(next);
    return true;
  }

  override componentDidUpdate(_props: object, before: RootState): void {
    const member = memberKey(this.state);
    // Before the next member's first request: what that brings is theirs.
    if (isSignedIn(before.asyncStorage) && member !== memberKey(before)) cookies.forget();
    if (member === '' || member === this.lastMember) return;
    const switched = this.lastMember !== '';
    this.lastMember = member;
    if (!switched) return;
    endQuestion();
    closeMemberScreens();
    clearDelivered(this);
    // Until the next count, the last member's numbers would stand on this one's tiles.
    this.merge({ noticeBadge: 0, messageBadge: 0 });
  }

  override componentWillUnmount(): void {
    this.subscriptions.forEach((unsubscribe) => unsubscribe());
  }

  // Screens

  readonly onNavigationStateChange = (before?: NavigationState, after?: NavigationState): void => {
    const name = _getCurrentRouteName(after);
    if (!name || name === this.state.currentScreen) return;
    this.merge({ prevScreen: this.state.currentScreen, currentScreen: name }, () => {
      const returned = name === 'MainScreen' && _getCurrentRouteName(before) !== 'MainScreen';
      if (!returned || !isSignedIn(this.state.asyncStorage)) return;
      this._getBadge();
      void completeRegistration(this);
    });
  };

  override render() {
    return <Overlays app={this} />;
  }

  _alert(title: string, message: string, buttons: AlertButton[]): void {
    showAlert({ title, message, buttons });
  }

  // Accounts

  _globalSwapAccount(displayId: Id, done?: () => void): void {
    void swapFromAnywhere(this, displayId, done);
  }

  _globalLogout(done?: () => void): void {
    void signOut(this, done);
  }

  _logout(done: () => void): void {
    this._globalLogout(done);
  }

  _localAuthentication(confirmed: () => void, refused: (text: string) => void): void {
    void confirmOwner(this.state).then((proof) =>
      proof === 'passed' ? confirmed() : refused(ownerRefusal(this.state.language, proof)),
    );
  }

  _globalEmptyAsyncStorage(done?: () => void): void {
    void _emptyAsyncStorage(beginAccountChange(this, 'signOut'), 'goes off').then(done);
  }

  _globalSetAsyncStorage(): void {
    void storeLogin(this.state, this.state.asyncStorage.access_token);
  }

  _loopMemberList(
    token: string,
    passport: string,
    displayId: Id,
    session: FamilySession,
    done: (session: FamilySession) => void,
  ): void {
    const signedIn = { ...session, access_token: token, acc_passport: passport, display_id: displayId };
    void loopMemberList(accountStep(this), signedIn).then(done);
  }

  _previousLogins(session: FamilySession): void {
    void rememberLogin(session);
  }

  _previousPasswords(passport: string, password: string): void {
    void rememberPassword(passport, password);
  }

  _convertToTamsaPlumoToken(success: (response: ApiResult) => void, failure: (response?: ApiResult) => void): void {
    void requestPlatformToken(clientOf(this), success, failure);
  }

  _convertToZurerAziradToken(
    token: string,
    region: string,
    deviceId: string,
    success: () => void,
    failure: () => void,
  ): void {
    void requestFamilyToken(clientOf(this), token, region, deviceId).then((exchanged) =>
      exchanged ? success() : failure(),
    );
  }

  // Notifications

  _initNotification_ios(continuation: () => void): void {
    void setUpApplePush(this, continuation);
  }

  _initNotification_android(continuation: () => void): void {
    void setUpGooglePush(this, continuation);
  }

  /** Android asks for its permissions when a feature needs them, so start-up has nothing to ask. */
  _dealWithAndroidPermission(continuation: () => void): void {
    continuation();
  }

  _initNotification(): Promise<void> {
    return new Promise((resolve) => {
      if (system.os === 'ios') this._initNotification_ios(resolve);
      else this._initNotification_android(() => this._dealWithAndroidPermission(resolve));
    });
  }

  _checkNotificationStatus(): void {
    void readNotificationStatus(this);
  }

  _onAppStateChange(state: AppStateName): void {
    void appStateChanged(this, state, () => this._startUp());
  }

  _getInitialNotification(notification: AppleNotification | null): void {
    handleInitial(this, notification);
  }

  _getLocalNotification(notification: AppleNotification | GoogleMessage): void {
    handleLocal(this, notification);
  }

  _getDeliveredNotification(): void {
    void handleDelivered(this);
  }

  _storeBackgroundNotification(message: GoogleMessage): void {
    void storeMessage(message);
  }

  _emptyNotifsStorage(isDue?: (message: GoogleMessage) => boolean): Promise<void> {
    return emptyNotifications(isDue);
  }

  _setChatRoomAsyncStorage(record: ChatPushData): Promise<void> {
    return storeChatPush(this, record);
  }

  _handleChatRoomSwapAccount(memberId: string, push?: ReceivedPush): void {
    offerSwap(this, memberId, push);
  }

  // Links

  _onLink(url: string): void {
    receiveLink(this, url);
  }

  _onStartLink(url: string | null): void {
    if (url) void followLink(this, url);
  }

  _handleUrlScheme(link: { url?: string } | null): void {
    handleLink(this, link);
  }

  _replyTamsaPlumo(): void {
    void replyToSibling(this);
  }

  // Badges

  _getBadge(): void {
    void countBadges(this);
  }

  _getGroupChatBadge(): void {
    void countGroupChat(this);
  }

  /** Asks for a fresh count of the chat badge when another staff member signs in or the app comes back. */
  _watchGroupChat(next: RootState): void {
    watchGroupChat(this, next, () => this._getGroupChatBadge());
  }

  _newResetBadgeNumber(): void {
    void resetServerBadge(this);
  }

  /** Does nothing, and nothing calls it: `clearDelivered` takes the number off the app's icon. */
  _resetBadgeNumber(): void {}

  // Permissions and pickers

  _checkMultiplePermissions(kind: PermissionKind, granted: () => void, refused?: () => void): void {
    void checkPermissions(this, kind, granted, refused);
  }

  _validateAlbumPath(source: PickerSource, picked: PickedAssets): true | undefined {
    return checkPicked(this.state.language, source, picked);
  }

  // Notice marks

  _setNoticeBookmarkAsyncStorage(noticeId: string | number): void {
    void toggleBookmark(this, noticeId);
  }

  _setNoticePutTopAsyncStorage(noticeId: string | number): void {
    void togglePin(this, noticeId);
  }

  // Dates

  _dateFormatter(date: Date): string {
    return dateText(date);
  }

  _datetimeFormatter(date: Date): string {
    return datetimeText(date);
  }

  _timeFormatter(date: Date): string {
    return timeText(date);
  }

  // The update dialog

  /** Takes the dialog away, then goes on with what waited for it; a further tap finds nothing to run. */
  _closeUpdate(): void {
    const goOn = this.state.updateCallback;
    this.write({ updateCallback: null });
    this.merge({ displayUpdateModal: false, isForceUpdate: false }, () => goOn?.());
  }

  // The support overlay

  _supportDialogView() {
    return <SupportDialog app={this} />;
  }

  _noNotiDialogView() {
    return <NoNotificationDialog app={this} />;
  }

  _androidTroubleShootView() {
    return <TroubleShootPage app={this} />;
  }

  _sendMailToSupport(): void {
    void sendSupportMail(this.state, 'general');
  }

  _sendNoNotifiToSupport(): void {
    void sendSupportMail(this.state, 'noNotification');
  }

  // The phone's bars

  _onImmersiveChange(): void {
    systemBars.setMode('Normal');
  }

  _onImmersiveModeChange({ statusBar, navigationBar }: SystemBarsReport): void {
    if (!statusBar && !navigationBar) systemBars.setMode('Normal');
  }
}
