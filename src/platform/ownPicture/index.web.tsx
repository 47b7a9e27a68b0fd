import type { OwnPictureProps, PreloadPicture } from './types';

/** In a browser `require` returns a record with the picture's URL. */
const urlOf = (source: number) => (source as unknown as { uri: string }).uri;

/** Other image components start loading only after their first render. */
export const OwnPicture = ({ source, side }: OwnPictureProps) => (
  <img src={urlOf(source)} alt="" width={side} height={side} style={{ objectFit: 'contain' }} />
);

/** Kept, so that the browser keeps them too. */
const preloaded: HTMLImageElement[] = [];

export const preloadPicture: PreloadPicture = (source) => {
  preloaded.push(Object.assign(new Image(), { src: urlOf(source()) }));
};
