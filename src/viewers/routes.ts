import type { GroupChatPhotoCarousel } from './GroupChatPhotoCarousel';
import type { GroupChatVideoPlayer } from './GroupChatVideoPlayer';
import type { ImageViewerWithDownload } from './ImageViewerWithDownload';
import type { ImageViewerParams, PdfViewerParams, PhotoViewerParams, VideoPlayerParams, WebPageParams } from './params';
import type { PDFViewer } from './PDFViewer';

declare module '../shell/routes/types' {
  interface Routes {
    ImageViewerWithDownload: ImageViewerParams;
    PDFViewer: PdfViewerParams;
    GroupChatPhotoCarousel: PhotoViewerParams;
    GroupChatVideoPlayer: VideoPlayerParams;
    InAppBrowser: WebPageParams;
    AVPlayerWithDownload: NoParams;
    VideoLibrary: {
      fullscreen: boolean;
      parent: object;
      selectedPhotos: number;
      mode: string;
      activeQuestionId: unknown;
      activeAnswerId: unknown;
    };
    VoiceRecorder: NoParams;

    UserAgreement: WebPageParams;
    Support: { fullscreen: boolean; appName: string; supportType: string };
    SupportForm: NoParams;
  }

  interface LiveScreens {
    ImageViewerWithDownload: Pick<ImageViewerWithDownload, '_shareResource'>;
    PDFViewer: Pick<PDFViewer, '_shareResource'>;
    GroupChatPhotoCarousel: Pick<GroupChatPhotoCarousel, '_shareResource'>;
    GroupChatVideoPlayer: Pick<GroupChatVideoPlayer, 'backPressed'>;
  }
}
