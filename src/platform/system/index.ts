import { applicationId } from 'expo-application';
import { Platform } from 'react-native';
import type { System } from './types';

export type * from './types';

export const system: System =
  Platform.OS === 'ios'
    ? { os: 'ios', version: Platform.Version, apiLevel: 0, bundleId: applicationId ?? '' }
    : {
        os: 'android',
        version: Platform.OS === 'android' ? Platform.constants.Release : '',
        apiLevel: Number(Platform.Version),
        bundleId: applicationId ?? '',
      };
