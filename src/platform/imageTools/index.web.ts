import { keepFile, readFile } from '../browserFiles';
import type { ImageTools } from './types';

export type * from './types';

let edited = 0;

export const imageTools: ImageTools = {
  async size(uri) {
    const { width, height } = await createImageBitmap(readFile(uri));
    return { width, height };
  },
  async edit(uri, { crop, resize, format, quality = 1 }) {
    const image = await createImageBitmap(readFile(uri));
    const { x, y, width, height } = crop ?? { x: 0, y: 0, width: image.width, height: image.height };
    const scale = resize?.width ? resize.width / width : resize?.height ? resize.height / height : 1;
    const size = { width: width * scale, height: height * scale, ...resize };
    const canvas = new OffscreenCanvas(Math.round(size.width), Math.round(size.height));
    const context = canvas.getContext('2d')!;
    context.imageSmoothingQuality = 'high';
    context.drawImage(image, x, y, width, height, 0, 0, canvas.width, canvas.height);
    const content = await canvas.convertToBlob({ type: `image/${format}`, quality });
    return keepFile(`/cache/edited/${++edited}.${format}`, content);
  },
};
