export { ImageCropper } from './cropper/ImageCropper';
export { MainScreen } from './MainScreen';
export { MenuScreen } from './menu/MenuScreen';
