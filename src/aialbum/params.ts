import type { AIPhoto } from './records';

export interface AIParams {
  /** The platform token that the album list obtained. */
  tamsaplumoToken: string;
  /** The opening screen. */
  parent?: object;
}

export interface AIUploadParams extends AIParams {
  from: 'AIFaceDetector' | 'AIConsent';
}

export interface AIPhotoListParams extends AIParams {
  name: string;
  albumType: 'class' | 'personal' | 'bookmark';
  /** Empty for the bookmarks. */
  display_id: string;
  wandIsOn: boolean;
  /** "Y" lets every photo of the album be saved. */
  isDownload: string;
}

export type Quality = 'high' | 'medium' | 'low';

export interface AIPhotoCarouselParams extends Omit<AIPhotoListParams, 'albumType'> {
  albumType: AIPhotoListParams['albumType'] | 'magic';
  photoIndex: number;
  from: 'AIPhotoList' | 'AIPhotoSectionList';
  /** A section of the analysis results: their own list, which the carousel shortens in place. */
  data?: AIPhoto[];
  dataType: 'normal' | AIPhoto['type'];
  quality: Quality;
}

export interface AIPhotoLibraryParams {
  parent: { setState(change: { photoUri: string; retake: true }): void };
  /** How many are chosen. */
  selectedPhotos?: number;
}

/** The bookmarks come from many albums, so each says for itself whether it may be saved. */
export const isDownloadable = (view: Pick<AIPhotoCarouselParams, 'albumType' | 'isDownload'>, photo: AIPhoto) =>
  view.isDownload === 'Y' || (view.albumType === 'bookmark' && photo.is_download === 'Y');
