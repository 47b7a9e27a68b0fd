import { ResultCode, startActivityAsync } from 'expo-intent-launcher';
import { Linking, Platform } from 'react-native';
import { nativeEvents } from '../nativeEvents';
import { settings } from '../settings';
import type { CallPaymentApp } from './types';

export type * from './types';

const tell = (outcome: string) => nativeEvents.emit('onPaymentActivityChanged', outcome);

/** Android waits for the payment app and says how it ended. */
async function callOnAndroid(url: string): Promise<void> {
  const { resultCode } = await startActivityAsync('android.intent.action.VIEW', { data: url });
  tell(resultCode === ResultCode.Success ? 'RESULT_OK' : 'RESULT_CANCELED');
}

/** An iPhone's apps know of each other only what stands in the url. */
async function callOnIos(url: string): Promise<void> {
  const link = `${url.includes('?') ? '&' : '?'}callback=${encodeURIComponent(settings.fpsReturnAddress)}`;
  await Linking.openURL(url + link);
}

export const callPaymentApp: CallPaymentApp = async (url) => {
  try {
    await (Platform.OS === 'ios' ? callOnIos(url) : callOnAndroid(url));
  } catch {
    tell('ERROR_PAYMENT_APP');
  }
};
