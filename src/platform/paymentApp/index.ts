import { ResultCode, startActivityAsync } from 'expo-intent-launcher';
import { Linking, Platform } from 'react-native';
import { nativeEvents } from '../nativeEvents';
import { settings } from '../settings';
import { isAppUrl } from './isAppUrl';
import type { CallPaymentApp } from './types';

export type * from './types';

const emitOutcome = (outcome: string) => nativeEvents.emit('onPaymentActivityChanged', outcome);

/**
 * On Android the payment app's activity returns a result. Who comes back by this app's icon, or from an app that sets none,
 * brings the one of a cancellation, though the payment may have been made: the notice shows how it stands.
 */
async function callOnAndroid(url: string): Promise<void> {
  try {
    const { resultCode } = await startActivityAsync('android.intent.action.VIEW', { data: url });
    if (resultCode === ResultCode.Success) emitOutcome('RESULT_OK');
  } catch (error) {
    // An earlier call has started the app already, and will report its result.
    if ((error as { code?: string }).code === 'E_ACTIVITY_ALREADY_STARTED') return;
    emitOutcome(/ActivityNotFound|No Activity found/.test(String(error)) ? 'ERROR_PAYMENT_APP' : 'ERROR_INTENT_INIT');
  }
}

/** On iOS the payment app comes back through a callback URL. */
async function callOnIos(url: string): Promise<void> {
  const link = `${url.includes('?') ? '&' : '?'}callback=${encodeURIComponent(settings.fpsReturnAddress)}`;
  await Linking.openURL(url + link).catch(() => emitOutcome('ERROR_PAYMENT_APP'));
}

export const callPaymentApp: CallPaymentApp = async (url) => {
  if (!isAppUrl(url)) emitOutcome('ERROR_INTENT_INIT');
  else await (Platform.OS === 'ios' ? callOnIos(url) : callOnAndroid(url));
};
