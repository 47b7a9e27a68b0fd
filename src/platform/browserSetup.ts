import type { MailOutcome } from './mail/types';
import type { CameraPosition } from './faceCamera/types';
import type { BiometryKind, OwnerCheckError } from './ownerCheck/types';
import type { PermissionStatuses, PermissionStatus } from './permissions/types';
import type { SystemName } from './system/types';

/** A push as its sender writes it; the phone hands it over in the form of the system it plays. */
export interface SentPush {
  /** Android's message identity or iOS's notification identifier. */
  id?: string;
  title?: string;
  body?: string;
  /** In place of title and body on iOS: a bare text, say. */
  alert?: unknown;
  data?: Record<string, unknown>;
}

/**
 * What the phone that the browser plays is like.
 *
 * `sessionStorage.phone` or `localStorage.phone` may hold any of it as JSON before the page loads; `window.phone` holds
 * all of it afterwards and may be written to.
 */
export interface PhoneSetup {
  /** The phone system's version and Android's API level. */
  version?: string;
  apiLevel: number;
  emulator: boolean;
  modelId: string;
  tablet: boolean;
  /** Null when the phone refuses to give one. */
  pushToken: string | null;
  /** The push service says nothing before `givePushToken`. */
  pushIsSilent: boolean;
  /** The push that the person tapped to start the app, and the link that started it. */
  launchPush: SentPush | null;
  launchLink: string | null;
  /** What waits in iOS's notification centre, the oldest first. */
  notificationCentre: SentPush[];
  /** Whether the app may show notifications. */
  notifications: PermissionStatus;
  /** Android's permissions now ("granted" when absent), and the person's reply when a denied one is requested. */
  permissions: PermissionStatuses;
  permissionReplies: PermissionStatuses;
  /** The schemes that other apps on the phone take, without colon: "tamsaplumo" when the sibling app is installed. */
  schemes: string[];
  /** The store that the maker's apps share: group, key, record. */
  groupStore: Record<string, Record<string, unknown>>;
  /** The app that the person chooses in the share sheet; null closes it without a choice. */
  sharesWith: string | null;
  /** How the mail composer ends; null when it can't start. */
  mailOutcome: MailOutcome | null;
  /** Whether the phone knows that it has no connection. It doesn't cut the browser's: a request must fail by itself. */
  offline: boolean;
  /** Whether the phone can make calls. */
  dialler: boolean;
  /** Whether an app for office documents is installed. */
  opensDocuments: boolean;
  /** Whether web pages can open in a browser tab over the app. */
  browserTabs: boolean;
  /** Whether an app for FPS payments is installed. */
  paymentApp: boolean;
  /** The URIs of the photos and videos that the gallery lists, the newest first. */
  galleryFiles: string[];
  /** How many pictures and videos the gallery takes before it is full. */
  galleryRoom: number;
  /** Where the face camera finds a camera, and whether that fails to take a photo. */
  cameras: CameraPosition[];
  failsCapture: boolean;
  /** The biometry that the owner has set up, and how it ends when the phone asks for them. */
  biometry: BiometryKind | null;
  /** A promise keeps the system's prompt open. */
  ownerProof: 'passed' | OwnerCheckError | Promise<'passed' | OwnerCheckError>;
}

function stored(): Partial<PhoneSetup> {
  const text = sessionStorage.getItem('phone') ?? localStorage.getItem('phone');
  return text === null ? {} : (JSON.parse(text) as Partial<PhoneSetup>);
}

/** A text made up once and kept, so that the browser stays the same phone. */
export function keptName(kind: string): string {
  const key = `phone.${kind}`;
  const name = localStorage.getItem(key) ?? `browser-${kind}-${Math.random().toString(36).slice(2, 12)}`;
  localStorage.setItem(key, name);
  return name;
}

export const phoneSetup: PhoneSetup = {
  apiLevel: 34,
  emulator: false,
  modelId: 'Browser',
  tablet: false,
  pushToken: keptName('token'),
  pushIsSilent: false,
  launchPush: null,
  launchLink: null,
  notificationCentre: [],
  notifications: 'granted',
  permissions: {},
  permissionReplies: {},
  schemes: [],
  groupStore: {},
  sharesWith: 'browser.downloads',
  mailOutcome: 'sent',
  offline: false,
  dialler: true,
  opensDocuments: true,
  browserTabs: true,
  paymentApp: true,
  galleryFiles: [],
  galleryRoom: 1000,
  cameras: ['front', 'back'],
  failsCapture: false,
  biometry: 'fingerprint',
  ownerProof: 'passed',
  ...stored(),
};

/** The options in the page's URL, read once at load. */
const query = new URLSearchParams(location.search);
export const playedSystem: SystemName = query.get('os') === 'ios' ? 'ios' : 'android';
export const playedEdition = query.get('edition') ?? 'TAMSA_APP';
