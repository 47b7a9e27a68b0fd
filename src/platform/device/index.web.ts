import { Dimensions } from 'react-native';
import { phone } from '../browserPhone';
import { keptName, playedSystem } from '../browserSetup';
import { showClosedPage } from './closedPage';
import type { Device } from './types';

export type * from './types';

export const device: Device = {
  uniqueId: async () => keptName('device'),
  isEmulator: async () => phone.emulator,
  brand: playedSystem === 'ios' ? 'Apple' : 'google',
  model: 'Browser',
  get modelId() {
    return phone.modelId;
  },
  get isTablet() {
    return phone.tablet;
  },
  windowSize: () => Dimensions.get('window'),
  screenSize: () => Dimensions.get('screen'),
  closeApp() {
    if (playedSystem === 'android' && !phone.closed) showClosedPage();
  },
};
