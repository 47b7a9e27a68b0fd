import { type ReactNode, useContext } from 'react';
import { SendingContext } from '../../../ui';

const idle = { isSending: false };

/** Keeps a form open to changes while it is an earlier one, left with Back, that is being sent. */
export function OwnSending({ isOwn, children }: { isOwn: boolean; children: ReactNode }) {
  const sending = useContext(SendingContext);
  return <SendingContext value={isOwn ? sending : idle}>{children}</SendingContext>;
}
