import { ResultCode, startActivityAsync } from 'expo-intent-launcher';
import { Linking, Platform } from 'react-native';
import { nativeEvents } from '../nativeEvents';
import { settings } from '../settings';
import type { CallPaymentApp } from './types';

export type * from './types';

const emitOutcome = (outcome: string) => nativeEvents.emit('onPaymentActivityChanged', outcome);

/** On Android the payment app's activity returns a result. */
async function callOnAndroid(url: string): Promise<void> {
  const { resultCode } = await startActivityAsync('android.intent.action.VIEW', { data: url });
  emitOutcome(resultCode === ResultCode.Success ? 'RESULT_OK' : 'RESULT_CANCELED');
}

/** On iOS the payment app comes back through a callback URL. */
async function callOnIos(url: string): Promise<void> {
  const link = `${url.includes('?') ? '&' : '?'}callback=${encodeURIComponent(settings.fpsReturnAddress)}`;
  await Linking.openURL(url + link);
}

export const callPaymentApp: CallPaymentApp = async (url) => {
  try {
    await (Platform.OS === 'ios' ? callOnIos(url) : callOnAndroid(url));
  } catch {
    emitOutcome('ERROR_PAYMENT_APP');
  }
};
