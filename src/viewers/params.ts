import type { Id } from '../api';

/** `ImageViewerWithDownload`: one picture, on white. */
export interface ImageViewerParams {
  /** An "https://" url, or a local file's uri. */
  imageUrl: string;
  /** Whether the header shows the share button; it does when this is absent. */
  isDownload?: boolean;
}

/** `PDFViewer`. */
export interface PdfViewerParams {
  /** A web url, or a local file's uri. */
  pdfUrl: string;
  /** Whether the header shows the share button; it does when this is absent. */
  isDownload?: boolean;
}

/** `GroupChatPhotoCarousel`: photos side by side, on black. */
export interface PhotoViewerParams {
  /** At least one uri, local or remote. */
  photos: string[];
  /** The photo that is shown first. */
  activeIndex: number;
  isDownload: boolean;
}

/** `AVPlayerWithDownload` and `GroupChatVideoPlayer`: videos and sounds. The chat's player reads `videos` alone. */
export interface VideoPlayerParams {
  /** Uris, local or remote, in the order in which they play. */
  videos: string[];
  /** The first one, if it is an HLS playlist, streams in place of a video that has been downloaded before. */
  streamingVideos: string[];
  /** Whether the header shows the save button; it does when this is absent. */
  isDownload?: boolean;
  /** Only false asks whether to download the videos first. */
  skipDownload?: boolean;
  /** For the read log: the item of the platform, and who watches it. */
  resourceId?: string;
  accessToken?: string;
  deviceId?: string;
  voLanguage?: 'english' | 'cantonese' | 'putonghua';
}

/** `InAppBrowser` and `UserAgreement`. */
export interface WebPageParams {
  url: string;
  /** The header's title, until the page has one of its own; empty for "In-App Browser". */
  title: string;
}

/** `Support` and `SupportForm`. */
export interface SupportParams {
  fullscreen: boolean;
  /** The product whose support is asked for. */
  appName: 'ZURERAZIRAD';
  supportType: 'prelogin' | 'postlogin';
}

/** `VoiceRecorder`. With a course and a resource it records; with both empty it lists every stored clip. */
export interface VoiceRecorderParams {
  courseId: Id;
  resourceId: Id;
  userId: Id;
  resourceTitle: string;
  /** The screen that receives the clip, in one of these ways. */
  opener?: {
    _uploadVoice?(path: string): void;
    setState?(change: { commentVoice: string; newCommentVoice: true }, done: () => void): void;
  };
  /** The list of all clips has a back glyph only when this is false. */
  fullscreen?: boolean;
}
