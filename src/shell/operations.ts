import type { ApiResult, Id } from '../api';
import type { AppleNotification, GoogleMessage } from '../platform/push';
import type { ReceivedPush } from './notifications/readPush';
import type { ChatPushData, FamilySession } from './records';

export type PermissionKind =
  'photoCamera' | 'photoLibrary' | 'videoCamera' | 'videoLibrary' | 'voiceRecorder' | 'qrcodeCamera';

export type PickerSource = 'photoCamera' | 'photoAlbum' | 'videoCamera' | 'videoAlbum';

/** A picker's result, as far as the check reads it. */
export interface PickedAssets {
  didCancel?: true;
  error?: string;
  assets?: { uri?: string | undefined; fileName?: string | null | undefined }[] | null;
}

/** What `App` does for the whole app. Each operation is one line there; the work stands in the file named here. */
export interface AppOperations {
  // swapAccount.ts, signOut.ts
  _globalSwapAccount(displayId: Id, done?: () => void): void;
  _globalLogout(done?: () => void): void;
  /** The sign-out for a caller who says what follows it. */
  _logout(done: () => void): void;
  _globalEmptyAsyncStorage(done?: () => void): void;
  _globalSetAsyncStorage(): void;

  // confirmOwner.ts
  /** Asks the phone's owner for a proof; `refused` gets the text to show. */
  _localAuthentication(confirmed: () => void, refused: (text: string) => void): void;

  // memberLoop.ts
  _loopMemberList(
    token: string,
    passport: string,
    displayId: Id,
    session: FamilySession,
    done: (session: FamilySession) => void,
  ): void;

  // previousLogins.ts
  _previousLogins(session: FamilySession): void;
  _previousPasswords(passport: string, password: string): void;

  // platformToken.ts
  _convertToTamsaPlumoToken(success: (response: ApiResult) => void, failure: (response?: ApiResult) => void): void;
  _convertToZurerAziradToken(
    token: string,
    region: string,
    deviceId: string,
    success: () => void,
    failure: () => void,
  ): void;

  // notifications/
  _checkNotificationStatus(): void;
  /** The notification with which iOS started the app. */
  _getInitialNotification(notification: AppleNotification | null): void;
  /** One notification while the app runs. */
  _getLocalNotification(notification: AppleNotification | GoogleMessage): void;
  /** What piled up while the app was away. */
  _getDeliveredNotification(): void;
  _storeBackgroundNotification(message: GoogleMessage): void;
  _emptyNotifsStorage(isDue?: (message: GoogleMessage) => boolean): Promise<void>;
  _setChatRoomAsyncStorage(record: ChatPushData): Promise<void>;
  _handleChatRoomSwapAccount(memberId: string, push?: ReceivedPush): void;

  // links/
  _handleUrlScheme(link: { url?: string } | null): void;
  _replyTamsaPlumo(): void;

  // badges/
  _getBadge(): void;
  _getGroupChatBadge(): void;
  _newResetBadgeNumber(): void;
  _resetBadgeNumber(): void;

  // permissions/
  _checkMultiplePermissions(kind: PermissionKind, granted: () => void, refused?: () => void): void;
  _validateAlbumPath(source: PickerSource, picked: PickedAssets): true | undefined;

  // noticeMarks.ts
  _setNoticeBookmarkAsyncStorage(noticeId: string | number): void;
  _setNoticePutTopAsyncStorage(noticeId: string | number): void;

  // lib/dates.ts
  _dateFormatter(date: Date): string;
  _datetimeFormatter(date: Date): string;
  _timeFormatter(date: Date): string;
}
