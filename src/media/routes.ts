import type { LibraryCriteria } from './library/criteria';
import type { Library } from './library/Library';
import type { VideoChoice } from './olderVideos/calls';
import type { Video } from './olderVideos/Video';
import type { BarcodeCamera } from './scanner/BarcodeCamera';

/** One record for a list and its filter screen, which changes it in place and calls the list back. */
type SharedWithFilter<Filter, List> = Partial<Filter> & { preScreen?: List };

type VideoParams = SharedWithFilter<VideoChoice, Pick<Video, 'setState' | '_fetchData'>>;
type LibraryParams = SharedWithFilter<LibraryCriteria, Pick<Library, 'setState' | '_fetchData'>>;

declare module '../shell/routes/types' {
  interface Routes {
    Video: VideoParams;
    VideoContent: { video_url?: string; video_type?: number | string };
    VideoFilter: VideoParams;
    VideoList: NoParams;
    YoutubePlayer: { videoId: string };
    MemberList: NoParams;
    Library: LibraryParams;
    LibraryFilter: LibraryParams;
    SchoolInfo: NoParams;
    /** The header is empty unless `fullscreen` is false. */
    BarcodeCamera: { displayMode: 'camera' | 'picker' | 'excel'; fullscreen?: boolean };
  }

  interface LiveScreens {
    Video: Pick<Video, 'openFilter'>;
    Library: Pick<Library, 'openFilter'>;
    BarcodeCamera: Pick<BarcodeCamera, '_backPressed' | '_exportExcel' | 'openList' | 'askToEmptyList'>;
  }
}
