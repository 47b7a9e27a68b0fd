export { PhotoPager, type PhotoPagerHandle } from './PhotoPager';
export { ZoomablePhoto } from './ZoomablePhoto';
