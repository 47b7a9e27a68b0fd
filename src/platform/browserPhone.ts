import { listeners } from '../lib/listeners';
import type { AppStateName } from './appState/types';
import { type PhoneSetup, type SentPush, phoneSetup, playedSystem } from './browserSetup';
import type { DetectedFace } from './faceCamera/types';
import type { GalleryKind } from './gallery/types';
import type { HapticKind, HapticTouch } from './haptics/types';
import { nativeEvents, type NativeEvents } from './nativeEvents';
import { toAppleNotification, toGoogleMessage } from './push/sentPush';
import type { AppleNotification, GoogleMessage } from './push/types';
import type { Share } from './shareSheet/types';

/** A face before the camera; `width` is its share of the frame's. Without more it looks straight ahead from close by. */
export type ShownFace = Partial<Omit<DetectedFace, 'bounds'> & { width: number }>;

/** The phone that the browser plays, for tests and for the curious: `window.phone`. docs/platform.md explains it. */
export interface BrowserPhone extends PhoneSetup {
  /** A push arrives: while the app is in use, while it is in the background, or there and the person taps it. */
  push(push: SentPush, arrival?: 'foreground' | 'background' | 'opened'): Promise<void>;
  /** The push service hands out a new token, or refuses with null. */
  givePushToken(token: string | null): void;
  emit: NativeEvents['emit'];
  openLink(url: string): void;
  setAppState(state: AppStateName): void;
  /** The on-screen keyboard comes up so many points high, or goes with 0. */
  setKeyboard(height: number): void;
  /** Returns whether a handler consumed the press. */
  pressBack(): boolean;
  /** A bar code comes before the camera. */
  scan(code: string): void;
  /** The face camera analyses one frame with these faces in it. */
  showFaces(faces: ShownFace[]): void;

  readonly appState: AppStateName;
  /** What the app did, the oldest first. */
  readonly openedLinks: string[];
  readonly openedSettings: ('app' | 'notifications')[];
  readonly haptics: (HapticKind | HapticTouch | number)[];
  readonly removedNotifications: SentPush[];
  readonly badge: number;
  readonly clipboard: string;
  readonly closed: boolean;
  /** The app's own files by their paths, as "/tmp/letter.pdf". */
  readonly files: Record<string, Blob>;
  readonly shared: Share[];
  readonly openedDocuments: string[];
  readonly openedTabs: string[];
  /** URLs with which the payment app was opened. */
  readonly payments: string[];
  /** The sounds that are open, and whether the microphone records. */
  readonly sounds: HTMLAudioElement[];
  readonly recording: boolean;
  /** The source of each sound that was started. */
  readonly playedSounds: string[];
  /** The orientation lock. */
  readonly turning: 'portrait' | 'landscape' | 'free';
  /** The reasons for which the owner had to prove who they are. */
  readonly ownerChecks: string[];
  readonly gallery: { uri: string; kind: GalleryKind; album?: string; size: number }[];
}

declare global {
  interface Window {
    phone: BrowserPhone;
  }
}

/** The events of the browser's phone, to which the `.web` files subscribe. */
export const signals = {
  pushToken: listeners<string | null>(),
  notification: listeners<AppleNotification>(),
  message: listeners<GoogleMessage>(),
  openedMessage: listeners<GoogleMessage>(),
  link: listeners<string>(),
  keyboard: listeners<number>(),
  code: listeners<string>(),
  faces: listeners<DetectedFace[]>(),
  appState: listeners<AppStateName>(),
  backHandlers: [] as (() => boolean)[],
  backgroundHandler: null as ((message: GoogleMessage) => Promise<void>) | null,
};

type Writable<Fields> = { -readonly [Name in keyof Fields]: Fields[Name] };

export const phone: Writable<BrowserPhone> = {
  ...phoneSetup,
  appState: 'active',
  openedLinks: [],
  openedSettings: [],
  haptics: [],
  removedNotifications: [],
  badge: 0,
  clipboard: '',
  closed: false,
  files: {},
  shared: [],
  openedDocuments: [],
  openedTabs: [],
  payments: [],
  sounds: [],
  recording: false,
  playedSounds: [],
  turning: 'portrait',
  ownerChecks: [],
  gallery: [],

  async push(push, arrival = 'foreground') {
    if (arrival === 'opened') phone.setAppState('active');
    if (playedSystem === 'ios') {
      // A notification that was tapped leaves the list by itself.
      phone.notificationCentre = phone.notificationCentre.filter(({ id }) => id === undefined || id !== push.id);
      if (arrival === 'background') phone.notificationCentre.push(push);
      else signals.notification.emit({ ...toAppleNotification(push), isTapped: arrival === 'opened' });
      return;
    }
    const message = toGoogleMessage(push);
    if (arrival === 'background') await signals.backgroundHandler?.(message);
    else (arrival === 'opened' ? signals.openedMessage : signals.message).emit(message);
  },
  givePushToken(token) {
    phone.pushToken = token;
    signals.pushToken.emit(token);
  },
  emit: nativeEvents.emit,
  openLink: signals.link.emit,
  setKeyboard: signals.keyboard.emit,
  scan: signals.code.emit,
  showFaces: (faces) =>
    signals.faces.emit(
      faces.map(({ width = 0.6, yawAngle = 0, pitchAngle = 0, rollAngle = 0 }) => ({
        bounds: { x: (1 - width) / 2, y: 0.25, width, height: 0.5 },
        yawAngle,
        pitchAngle,
        rollAngle,
      })),
    ),
  setAppState(state) {
    if (state === phone.appState) return;
    phone.appState = state;
    signals.appState.emit(state);
  },
  pressBack: () => !phone.closed && signals.backHandlers.toReversed().some((handler) => handler()),
};

window.phone = phone;
document.addEventListener('visibilitychange', () => phone.setAppState(document.hidden ? 'background' : 'active'));
