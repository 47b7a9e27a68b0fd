import { composeAsync, MailComposerStatus } from 'expo-mail-composer';
import { Platform } from 'react-native';
import type { Mail } from './types';

export type * from './types';

export const mail: Mail = {
  async compose({ to, subject, body, html = false }) {
    try {
      const { status } = await composeAsync({ recipients: to, subject, body, isHtml: html });
      // On Android the library says "sent" whenever the mail app closes, also of a discarded mail.
      return Platform.OS === 'android' || status === MailComposerStatus.UNDETERMINED ? 'unknown' : status;
    } catch (error) {
      const { code } = error as { code?: string };
      if (code === 'ERR_SENDING_FAILED') return 'error';
      // A double tap: the first one has opened the composer, and will report what becomes of the mail.
      if (code === 'ERR_OPERATION_IN_PROGRESS') return 'unknown';
      throw error;
    }
  },
};
