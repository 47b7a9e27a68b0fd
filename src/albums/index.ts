export { AlbumList } from './AlbumList';
export { PhotoCarousel } from './PhotoCarousel';
export { PhotoLibrary } from './PhotoLibrary';
export { PhotoList } from './PhotoList';
