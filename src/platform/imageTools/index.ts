import { ImageManipulator, SaveFormat } from 'expo-image-manipulator';
import { leftoversIn } from '../files/leftovers';
import type { ImageTools } from './types';

export type * from './types';

const removeLeftovers = leftoversIn('ImageManipulator');

export const imageTools: ImageTools = {
  // Measured by the decoder that crops: on Android `Image.getSize` returns the size of a downsampled copy.
  async size(uri) {
    const context = ImageManipulator.manipulate(uri);
    try {
      const image = await context.renderAsync();
      const { width, height } = image;
      image.release();
      return { width, height };
    } finally {
      context.release();
    }
  },
  async edit(uri, { crop, resize, format, quality = 1 }) {
    await removeLeftovers();
    const context = ImageManipulator.manipulate(uri);
    if (crop) context.crop({ originX: crop.x, originY: crop.y, width: crop.width, height: crop.height });
    if (resize) context.resize(resize);
    const image = await context.renderAsync();
    try {
      const { uri } = await image.saveAsync({
        format: SaveFormat[format === 'png' ? 'PNG' : 'JPEG'],
        compress: quality,
      });
      return uri;
    } finally {
      // Pictures are large: their memory is given back now, not when the garbage collector comes by.
      image.release();
      context.release();
    }
  },
};
