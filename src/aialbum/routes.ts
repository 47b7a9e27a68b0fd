import type { AIAlbumList } from './AIAlbumList';
import type { AIFaceDetector } from './AIFaceDetector';
import type { AIPhotoCarousel } from './AIPhotoCarousel';
import type { AIPhotoList } from './AIPhotoList';
import type { AIPhotoSectionList } from './AIPhotoSectionList';
import type {
  AIParams,
  AIPhotoCarouselParams,
  AIPhotoLibraryParams,
  AIPhotoListParams,
  AIUploadParams,
} from './params';
import type { AIPhoto } from './records';

declare module '../shell/routes/types' {
  interface Routes {
    AIAlbumList: Partial<Routes['AlbumList']>;
    AIPhotoList: AIPhotoListParams;
    AIPhotoSectionList: AIPhotoListParams & { data?: AIPhoto[] };
    AIPhotoCarousel: AIPhotoCarouselParams;
    AIConsent: AIParams;
    AIFaceDetector: AIParams;
    AIUpload: AIUploadParams;
    AISetupDone: AIParams;
    AIPhotoLibrary: AIPhotoLibraryParams;
  }

  interface LiveScreens {
    AIAlbumList: Pick<
      AIAlbumList,
      | 'closed'
      | 'state'
      | 'share'
      | 'withSetup'
      | '_fetchConsent'
      | '_fetchFace'
      | 'fetchStatus'
      | '_fetchBookmark'
      | '_fetchFaceInitStatus'
    >;
    AIFaceDetector: Pick<AIFaceDetector, 'closed' | 'state' | 'setStateAsync'>;
    AIPhotoList: Pick<AIPhotoList, 'closed' | 'state' | 'hasMore' | 'share' | '_fetchDataSource'>;
    AIPhotoSectionList: Pick<AIPhotoSectionList, 'closed' | '_fetchDataSource'>;
    AIPhotoCarousel: Pick<AIPhotoCarousel, 'chooseQuality' | '_displayDeleteConfirmation'>;
  }
}
