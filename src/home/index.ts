export { ImageCropper } from './cropper/ImageCropper';
export { MainScreen } from './MainScreen';
