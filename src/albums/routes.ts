import type { MediaPickerParams } from '../viewers';
import type { AlbumList } from './AlbumList';
import type { AlbumListParams, PhotoCarouselParams, PhotoListParams } from './params';
import type { PhotoCarousel } from './PhotoCarousel';
import type { PhotoList } from './PhotoList';

declare module '../shell/routes/types' {
  interface Routes {
    AlbumList: AlbumListParams;
    PhotoList: PhotoListParams;
    PhotoLibrary: MediaPickerParams;
    PhotoCarousel: PhotoCarouselParams;
  }

  interface LiveScreens {
    AlbumList: Pick<AlbumList, '_handleBackPress' | '_onRefresh'>;
    PhotoList: Pick<
      PhotoList,
      'chooseUploadMethod' | '_removePhoto' | '_downloadPhoto' | '_toggleSelectMode' | '_handleBackPress'
    >;
    PhotoCarousel: Pick<PhotoCarousel, '_setCoverRequest' | 'chooseQuality' | '_ownPhoto'>;
  }
}
