import {
  AndroidHaptics,
  impactAsync,
  ImpactFeedbackStyle,
  notificationAsync,
  NotificationFeedbackType,
  performAndroidHapticsAsync,
} from 'expo-haptics';
import { Platform, Vibration } from 'react-native';
import type { HapticKind, Haptics, HapticTouch } from './types';

export type * from './types';

const impacts: Record<Exclude<HapticKind, 'success'>, ImpactFeedbackStyle> = {
  light: ImpactFeedbackStyle.Light,
  medium: ImpactFeedbackStyle.Medium,
  heavy: ImpactFeedbackStyle.Heavy,
};

const touches: Record<HapticTouch, AndroidHaptics> = {
  keyboardTap: AndroidHaptics.Keyboard_Tap,
  longPress: AndroidHaptics.Long_Press,
  contextClick: AndroidHaptics.Context_Click,
  reject: AndroidHaptics.Reject,
};

/** Best effort: a phone without haptics rejects, which is ignored. */
const tried = (feedback: Promise<void>) => void feedback.catch(() => {});

export const haptics: Haptics = {
  ios:
    Platform.OS === 'ios'
      ? {
          play: (kind) =>
            tried(
              kind === 'success' ? notificationAsync(NotificationFeedbackType.Success) : impactAsync(impacts[kind]),
            ),
        }
      : null,
  android: Platform.OS === 'android' ? { play: (touch) => tried(performAndroidHapticsAsync(touches[touch])) } : null,
  vibrate: (milliseconds) => Vibration.vibrate(milliseconds),
};
