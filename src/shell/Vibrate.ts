import { haptics, type HapticKind, type HapticTouch } from '../platform/haptics';

export const VibrateType = { TAP: 'tap', MEDIUM: 'medium', HEAVY: 'heavy', TWICE: 'twice' } as const;
export type VibrateType = (typeof VibrateType)[keyof typeof VibrateType];

/** Each system's own feedback for a kind. */
const feedback: Record<VibrateType, { ios: HapticKind; android: HapticTouch }> = {
  tap: { ios: 'light', android: 'keyboardTap' },
  medium: { ios: 'medium', android: 'longPress' },
  heavy: { ios: 'heavy', android: 'contextClick' },
  twice: { ios: 'success', android: 'reject' },
};

/** One short feedback under the finger; a phone that has none stays still. */
export class Vibrate {
  static readonly Type = VibrateType;
  static readonly ios = haptics.ios;
  static readonly android = haptics.android;

  static vibrate(kind: VibrateType): void {
    const { ios, android } = feedback[kind] ?? feedback.tap;
    if (Vibrate.ios) Vibrate.ios.play(ios);
    else Vibrate.android?.play(android);
  }
}
