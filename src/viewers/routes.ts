import type { GroupChatPhotoCarousel } from './GroupChatPhotoCarousel';
import type { GroupChatVideoPlayer } from './GroupChatVideoPlayer';
import type { ImageViewerWithDownload } from './ImageViewerWithDownload';
import type { ImageViewerParams, PdfViewerParams, PhotoViewerParams, VideoPlayerParams, WebPageParams } from './params';
import type { SupportParams, VoiceRecorderParams } from './params';
import type { MediaPickerParams } from './mediaPicker';
import type { PDFViewer } from './PDFViewer';
import type { SupportForm } from './SupportForm';
import type { VideoLibrary } from './VideoLibrary';
import type { VoiceRecorder } from './VoiceRecorder';

declare module '../shell/routes/types' {
  interface Routes {
    ImageViewerWithDownload: ImageViewerParams;
    PDFViewer: PdfViewerParams;
    GroupChatPhotoCarousel: PhotoViewerParams;
    GroupChatVideoPlayer: VideoPlayerParams;
    InAppBrowser: WebPageParams;
    AVPlayerWithDownload: VideoPlayerParams;
    VideoLibrary: MediaPickerParams;
    VoiceRecorder: VoiceRecorderParams;

    UserAgreement: WebPageParams;
    Support: SupportParams;
    SupportForm: SupportParams;
  }

  interface LiveScreens {
    ImageViewerWithDownload: Pick<ImageViewerWithDownload, '_shareResource'>;
    PDFViewer: Pick<PDFViewer, '_shareResource'>;
    GroupChatPhotoCarousel: Pick<GroupChatPhotoCarousel, '_shareResource'>;
    VideoLibrary: Pick<VideoLibrary, 'leave' | 'done'>;
    GroupChatVideoPlayer: Pick<GroupChatVideoPlayer, 'backPressed'>;
    VoiceRecorder: Pick<VoiceRecorder, 'done'>;
    SupportForm: Pick<SupportForm, '_handleBackPress'>;
    /** One of the recorder's openers, which this app doesn't have. */
    StudentRecordList: { _startIconAnimation(kind: 'voice'): void };
  }
}
