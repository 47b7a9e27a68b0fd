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

/** `GroupChatVideoPlayer`: videos and sounds. */
export interface VideoPlayerParams {
  /** Uris, local or remote, in the order in which they play. */
  videos: string[];
  streamingVideos: string[];
  isDownload: boolean;
  skipDownload: boolean;
}

/** `InAppBrowser`. */
export interface WebPageParams {
  url: string;
  /** The header's title, until the page has one of its own; empty for "In-App Browser". */
  title: string;
}
