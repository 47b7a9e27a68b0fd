/** The regions that the app serves. */
export const regionCodes = ['hk', 'hkcn', 'mo', 'cn', 'my', 'tw'] as const;
export type RegionCode = (typeof regionCodes)[number];

/** Those with a customer service of their own. */
export type ServiceRegion = Exclude<RegionCode, 'hkcn'>;

/** The editions that are built from this code, the maker's own first. */
export const appTypes = ['TAMSA_APP', 'FENROW_APP', 'OD_APP', 'KV_APP', 'WB_APP'] as const;
export type AppType = (typeof appTypes)[number];

/** One row of an edition's school list; an empty code makes it a heading. */
export interface SchoolRow {
  zh_name: string;
  cn_name: string;
  english_name: string;
  schoolCode: string;
  /** Position while the app speaks Chinese, and while it speaks English; only where the two differ. */
  chiOrder?: number;
  engOrder?: number;
}

/** Everything that differs from one build to the next. */
export interface Settings {
  /** Put before the hosts of the family interface and of the gateway. */
  scheme: 'https://' | 'http://';
  familyHost: Record<RegionCode, string>;
  gatewayUserHost: Record<RegionCode, string>;
  gatewayResourceHost: Record<RegionCode, string>;
  /** The AI album service's whole base address. */
  aiAlbumAddress: string;
  /** Gets an empty form now and then while an album's processing animation runs. */
  facePingAddress: string;
  /** Scheme and host of the pages on which a parent agrees to face recognition. */
  faceConsentHost: string;
  gatewayKey: Record<RegionCode, string>;
  gatewaySecret: Record<RegionCode, string>;
  /** Digits alone, with the country code and no plus sign. */
  hotline: string;
  supportEmail: string;
  /** For the support screens: each region's number as it is shown ("+852 1234 5678"), and its address. */
  serviceHotline: Record<ServiceRegion, string>;
  serviceEmail: Record<ServiceRegion, string>;
  /** A family token that start-up treats as no token. */
  voidToken: string;
  /** The group in which the maker's apps share their sign-in. */
  appGroup: string;
  bundleId: Record<AppType, { ios: string; android: string }>;
  /** Each edition's page in the App Store; the Android page follows from the package name. */
  appStorePage: Record<Exclude<AppType, 'KV_APP'>, string>;
  /** Scheme and host of the pages that offer the Android installation file. */
  releaseHost: string;
  /** Scheme and host of the pages about the app: the privacy policy, the disclaimer and the contact file. */
  infoHost: string;
  /** YouTube's embedded player, up to the "/" before a video's id. */
  youtubeEmbedAddress: string;
  /** The base address of the Google Books API, and that of its page for developers. */
  booksApiAddress: string;
  booksDeveloperPage: string;
  /** Where the maker's other apps are to be had when the home screen looks for one and finds none. */
  siblingAppPage: { ios: string; android: string };
  /** Where the FPS payment app returns to, without a query. */
  fpsReturnAddress: string;
  /** Agreed with the payment site: a text before and one after what the key of a sign-in there is made from. */
  paymentSignInPrefix: string;
  paymentSignInConstant: string;
  /** Hosts of the payment site besides the family host and that of the notice's own payment address. */
  paymentHosts: string[];
  /** Where a payment with PayPal, and one with AlipayHK, shows its result. */
  paypalHost: string;
  walletCashierHost: string;
  /** Names the supported wallet in the answer that it returns with. */
  walletId: string;
  /** Scheme and host of the object storage that holds the members' photos, and of the maker's stock pictures. */
  storageHost: string;
  assetsHost: string;
  /** Schools with group chat whatever their switch says: those that the badge count knows. */
  groupChatBadgeSchools: string[];
  schools: Partial<Record<AppType, SchoolRow[]>>;
}
