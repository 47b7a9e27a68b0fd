import { ResultCode, startActivityAsync } from 'expo-intent-launcher';
import { Linking, Platform } from 'react-native';
import { nativeEvents } from '../nativeEvents';
import { settings } from '../settings';
import type { CallPaymentApp } from './types';

export type * from './types';

const tell = (outcome: string) => nativeEvents.emit('onPaymentActivityChanged', outcome);

/** Android waits for the payment app and says how it ended. */
async function callOnAndroid(address: string): Promise<void> {
  const { resultCode } = await startActivityAsync('android.intent.action.VIEW', { data: address });
  tell(resultCode === ResultCode.Success ? 'RESULT_OK' : 'RESULT_CANCELED');
}

/** An iPhone's apps know of each other only what stands in the address. */
async function callOnIos(address: string): Promise<void> {
  const link = `${address.includes('?') ? '&' : '?'}callback=${encodeURIComponent(settings.fpsReturnAddress)}`;
  await Linking.openURL(address + link);
}

export const callPaymentApp: CallPaymentApp = async (address) => {
  try {
    await (Platform.OS === 'ios' ? callOnIos(address) : callOnAndroid(address));
  } catch {
    tell('ERROR_PAYMENT_APP');
  }
};
