import { composeAsync, MailComposerStatus } from 'expo-mail-composer';
import type { Mail } from './types';

export type * from './types';

export const mail: Mail = {
  async compose({ to, subject, body, html = false }) {
    const { status } = await composeAsync({ recipients: to, subject, body, isHtml: html });
    // Android never reports whether an email was sent.
    return status === MailComposerStatus.UNDETERMINED ? MailComposerStatus.SENT : status;
  },
};
