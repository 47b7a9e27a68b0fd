import type { Failed } from '../api';
import { showMessage } from '../ui/alert';
import type { RootAccess } from './contract';
import { langPack } from './texts';

/**
 * Says that a send got no response (`isLost`), so that it may have been carried out. Where a repeat would be stored
 * twice, the caller first reads anew what the back end holds now, and keeps the form closed to a second send meanwhile.
 */
export function tellUnknownOutcome({ state }: Pick<RootAccess, 'state'>): void {
  const { message, unknownOutcome, iGotIt } = langPack[state.language];
  showMessage(message, unknownOutcome, iGotIt);
}

/** Says why there was no response, for a call that may simply be made again. */
export const noResponseText = (texts: Record<'noNetwork' | 'timeout', string>, { reason }: Failed): string =>
  reason === 'offline' ? texts.noNetwork : texts.timeout;
