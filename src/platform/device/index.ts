import { getAndroidId, getIosIdForVendorAsync } from 'expo-application';
import { brand, DeviceType, deviceType, isDevice, modelId, modelName } from 'expo-device';
import { BackHandler, Dimensions, Platform } from 'react-native';
import type { Device } from './types';

export type * from './types';

export const device: Device = {
  async uniqueId() {
    const id = Platform.OS === 'ios' ? await getIosIdForVendorAsync() : getAndroidId();
    if (!id) throw new Error('This phone gives no identifier.');
    return id;
  },
  isEmulator: async () => !isDevice,
  brand: brand ?? '',
  model: modelName ?? '',
  // Android has one text for both, and the library gives it as the name.
  modelId: (modelId as string | null) ?? modelName ?? '',
  isTablet: deviceType === DeviceType.TABLET,
  windowSize: () => Dimensions.get('window'),
  screenSize: () => Dimensions.get('screen'),
  closeApp() {
    if (Platform.OS === 'android') BackHandler.exitApp();
  },
};
