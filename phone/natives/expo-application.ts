import { sampleSettings } from '../../settings/sample';
import { expoModule, isIos } from '../support/native';

expoModule('ExpoApplication', {
  applicationId: sampleSettings.bundleId.TAMSA_APP[isIos ? 'ios' : 'android'],
  androidId: 'a1b2c3',
  getIosIdForVendorAsync: async () => 'A1-B2-C3',
});
