import type { GroupChatPhotoCarousel } from './GroupChatPhotoCarousel';
import type { GroupChatVideoPlayer } from './GroupChatVideoPlayer';
import type { ImageViewerWithDownload } from './ImageViewerWithDownload';
import type { ImageViewerParams, PdfViewerParams, PhotoViewerParams, VideoPlayerParams, WebPageParams } from './params';
import type { MediaPickerParams } from './mediaPicker';
import type { PDFViewer } from './PDFViewer';
import type { VideoLibrary } from './VideoLibrary';

declare module '../shell/routes/types' {
  interface Routes {
    ImageViewerWithDownload: ImageViewerParams;
    PDFViewer: PdfViewerParams;
    GroupChatPhotoCarousel: PhotoViewerParams;
    GroupChatVideoPlayer: VideoPlayerParams;
    InAppBrowser: WebPageParams;
    AVPlayerWithDownload: VideoPlayerParams;
    VideoLibrary: MediaPickerParams;
    VoiceRecorder: NoParams;

    UserAgreement: WebPageParams;
    Support: { fullscreen: boolean; appName: string; supportType: string };
    SupportForm: NoParams;
  }

  interface LiveScreens {
    ImageViewerWithDownload: Pick<ImageViewerWithDownload, '_shareResource'>;
    PDFViewer: Pick<PDFViewer, '_shareResource'>;
    GroupChatPhotoCarousel: Pick<GroupChatPhotoCarousel, '_shareResource'>;
    VideoLibrary: Pick<VideoLibrary, 'leave' | 'done'>;
    GroupChatVideoPlayer: Pick<GroupChatVideoPlayer, 'backPressed'>;
  }
}
