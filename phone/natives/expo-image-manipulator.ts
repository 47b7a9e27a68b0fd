import type { Sharp } from 'sharp';
import { newCacheFile, pathOf } from '../support/disk';
import { expoModule, inRealTime } from '../support/native';

/** Edits for real, so that a crop outside the image fails as it does on a phone. */
function manipulate(uri: string) {
  const image: Sharp = require('sharp')(pathOf(uri));
  async function saveAsync({ format }: { format: 'png' | 'jpeg' }) {
    const saved = newCacheFile(format === 'png' ? '.png' : '.jpg', 'ImageManipulator');
    const { width, height } = await inRealTime(image.toFile(pathOf(saved)));
    return { uri: saved, width, height };
  }
  return {
    crop({ originX, originY, width, height }: Record<'originX' | 'originY' | 'width' | 'height', number>) {
      const { trunc } = Math;
      image.extract({ left: trunc(originX), top: trunc(originY), width: trunc(width), height: trunc(height) });
    },
    resize: (size: { width?: number; height?: number }) => void image.resize({ ...size, fit: 'fill' }),
    async renderAsync() {
      const { info } = await inRealTime(image.clone().raw().toBuffer({ resolveWithObject: true }));
      return { width: info.width, height: info.height, saveAsync, release() {} };
    },
    release() {},
  };
}

expoModule('ExpoImageManipulator', { manipulate });
