export type SystemName = 'ios' | 'android';

/** Which phone the app runs on. None of it changes while the app runs. */
export interface System {
  os: SystemName;
  /** The phone system's version, as "17.4" or "14". */
  version: string;
  /** Android's API level; 0 on iOS. */
  apiLevel: number;
  /** The identifier of the installed package. */
  bundleId: string;
}
