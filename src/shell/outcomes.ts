import { type ApiResponse, type Failed, isLost } from '../api';
import { showMessage } from '../ui/alert';
import type { Client } from './client';
import { langPack as alertTexts } from './startup/texts';
import { langPack } from './texts';

/**
 * Says that what was sent with this client has failed. After a switch of child the title names the one for whom it was
 * sent, and after a sign-out it concerns nobody here any more.
 */
export function tellFailure(client: Client, text: string, title?: string, onPress?: () => void): void {
  const { message } = alertTexts[client.language];
  const { iGotIt } = langPack[client.language];
  if (!client.isSamePerson()) return;
  showMessage(client.isCurrent() ? (title ?? message) : client.member.name, text, iGotIt, onPress);
}

/** Of a send that got no response (`isLost`): it may have been carried out. */
export const unknownOutcomeText = ({ language }: Client): string => langPack[language].unknownOutcome;

export const tellUnknownOutcome = (client: Client): void => tellFailure(client, unknownOutcomeText(client));

/** The same of a send that can simply be repeated: without a response it may have been carried out. */
export const tellNoSuccess = (
  client: Client,
  response: ApiResponse<unknown>,
  text: string,
  title?: string,
  onPress?: () => void,
): void => tellFailure(client, isLost(response) ? unknownOutcomeText(client) : text, title, onPress);

/** Says why there was no response, for a call that may simply be made again. */
export const noResponseText = (texts: Record<'noNetwork' | 'timeout', string>, { reason }: Failed): string =>
  reason === 'offline' ? texts.noNetwork : texts.timeout;
