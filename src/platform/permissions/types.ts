export type PermissionStatus = 'granted' | 'denied' | 'blocked' | 'unavailable';

/** Android's runtime permissions by their short names; iOS has none of them and reports them as unavailable. */
export type AndroidPermission =
  | 'CAMERA'
  | 'READ_MEDIA_IMAGES'
  | 'READ_MEDIA_VIDEO'
  | 'RECORD_AUDIO'
  | 'READ_EXTERNAL_STORAGE'
  | 'WRITE_EXTERNAL_STORAGE';

export type PermissionStatuses = Partial<Record<AndroidPermission, PermissionStatus>>;

export interface Permissions {
  check(permissions: AndroidPermission[]): Promise<PermissionStatuses>;
  request(permissions: AndroidPermission[]): Promise<PermissionStatuses>;
  /** The app's page in the system settings. */
  openSettings(): Promise<void>;
  /** Whether the app may show notifications; `settings` is whatever else the phone tells. */
  notifications(): Promise<{ status: PermissionStatus; settings: unknown }>;
  openNotificationSettings(): Promise<void>;
}
