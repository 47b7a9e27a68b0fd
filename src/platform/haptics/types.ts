export type HapticKind = 'light' | 'medium' | 'heavy' | 'success';
export type HapticTouch = 'keyboardTap' | 'longPress' | 'contextClick' | 'reject';

export interface Haptics {
  /** Each system's own feedback; null where the phone has none. */
  ios: { play(kind: HapticKind): void } | null;
  android: { play(touch: HapticTouch): void } | null;
  /** The plain vibration motor. */
  vibrate(milliseconds: number): void;
}
