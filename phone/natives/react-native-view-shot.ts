import { Dimensions } from 'react-native';
import { newCacheFile, pathOf } from '../support/disk';
import { inRealTime, isIos, nativeModule } from '../support/native';

// The test renderer's refs have no native tag.
Object.defineProperty(require('react-native'), 'findNodeHandle', { value: (view: unknown) => (view ? 1 : null) });

nativeModule('RNViewShot', {
  /** A grey image of the window's size; iOS returns a path, Android a URI. */
  async captureRef() {
    const { width, height } = Dimensions.get('window');
    const uri = newCacheFile('.png');
    const image = require('sharp')({ create: { width, height, channels: 3, background: 'grey' } });
    await inRealTime(image.toFile(pathOf(uri)));
    return isIos ? pathOf(uri) : uri;
  },
});
