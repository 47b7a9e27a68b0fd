import { expoModule, isIos } from '../support/native';

const phone = 1;

expoModule('ExpoDevice', {
  isDevice: true,
  deviceType: phone,
  brand: 'Brand',
  modelName: 'Model',
  ...(isIos && { modelId: 'iPhone12,1' }),
});
