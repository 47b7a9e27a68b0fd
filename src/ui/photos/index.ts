export { CheckMark } from './CheckMark';
export { DeviceGrid } from './DeviceGrid';
export { PhotoPager, type PhotoPagerHandle } from './PhotoPager';
export { PhotoStrip, type PhotoStripHandle } from './PhotoStrip';
export { ZoomablePhoto } from './ZoomablePhoto';
