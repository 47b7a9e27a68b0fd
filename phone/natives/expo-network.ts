import { expoModule } from '../support/native';

export const networkEvents = expoModule('ExpoNetwork', { getNetworkStateAsync: async () => ({ type: 'WIFI' }) });
