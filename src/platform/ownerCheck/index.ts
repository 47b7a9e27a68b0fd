import {
  authenticateAsync,
  AuthenticationType,
  cancelAuthenticate,
  isEnrolledAsync,
  type LocalAuthenticationError,
  type LocalAuthenticationResult,
  supportedAuthenticationTypesAsync,
} from 'expo-local-authentication';
import { Platform } from 'react-native';
import { promptWithFallback } from '../promptWithFallback';
import type { OwnerCheck, OwnerCheckError } from './types';

export type * from './types';

/** An error without an entry is one that neither the person nor the app can do anything about. */
const errors: Partial<Record<LocalAuthenticationError, OwnerCheckError>> = {
  not_available: 'NOT_AVAILABLE',
  not_enrolled: 'NOT_ENROLLED',
  passcode_not_set: 'NOT_ENROLLED',
  authentication_failed: 'AUTHENTICATION_FAILED',
  user_cancel: 'AUTHENTICATION_CANCELED',
  app_cancel: 'AUTHENTICATION_CANCELED',
  system_cancel: 'AUTHENTICATION_CANCELED',
  lockout: 'FINGERPRINT_ERROR_LOCKOUT',
  timeout: 'FINGERPRINT_ERROR_TIMEOUT',
};

/** Until it is cancelled, the library refuses every further prompt. */
async function cancel(): Promise<LocalAuthenticationResult> {
  await cancelAuthenticate();
  return { success: false, error: 'user_cancel' };
}

export const ownerCheck: OwnerCheck = {
  async biometry() {
    if (!(await isEnrolledAsync())) return null;
    const kinds = await supportedAuthenticationTypesAsync();
    // Many Android phones know a face and a finger, and the finger is what people set up.
    const onlyFace = kinds.includes(AuthenticationType.FACIAL_RECOGNITION) && kinds.length === 1;
    return onlyFace ? 'face' : 'fingerprint';
  },
  async confirm(reason, cancelLabel) {
    try {
      const prompt = authenticateAsync({ promptMessage: reason, cancelLabel });
      const result = await (Platform.OS === 'android' ? promptWithFallback(prompt, cancel) : prompt);
      return result.success ? 'passed' : (errors[result.error] ?? 'FINGERPRINT_ERROR_UNABLE_TO_PROCESS');
    } catch {
      return 'NOT_AVAILABLE';
    }
  },
};
