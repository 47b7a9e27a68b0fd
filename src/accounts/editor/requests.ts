import type { ApiResponse } from '../../api';
import { rnLog } from '../../platform/log';
import { type Client, timedOut } from '../../shell';
import { showAlert, showMessage } from '../../ui';
import { editorPack } from './texts';

/** What a press of a button has begun. */
export interface Attempt {
  client: Client;
  /** Nothing more is sent for it, and no failure shown. */
  isStale(): boolean;
  whileBusy<T>(work: () => Promise<T>): Promise<T>;
}

export function tell({ language }: Client, text: string, onPress?: () => void): void {
  const { message, iGotIt } = editorPack[language];
  showMessage(message, text, iGotIt, onPress);
}

const offerRetry = ({ language }: Client) =>
  new Promise<boolean>((resolve) => {
    const { message, timeout, retry, cancel } = editorPack[language];
    const buttons = [
      { text: retry, onPress: () => resolve(true) },
      { text: cancel, onPress: () => resolve(false) },
    ];
    showAlert({ title: message, message: timeout, buttons });
  });

/** Logs the result and no more of a response. */
export async function logResult<Data>(tag: string, request: Promise<ApiResponse<Data>>): Promise<ApiResponse<Data>> {
  const response = await request;
  rnLog(tag, response.result ?? null);
  return response;
}

/**
 * Sends a request, and again after each time-out for which the person chooses "Retry". A time-out that it returns has
 * been dealt with. A `quiet` request shows no busy overlay the first time.
 */
export async function withRetry<Data>(
  attempt: Attempt,
  tag: string,
  request: () => Promise<ApiResponse<Data>>,
  quiet = false,
): Promise<ApiResponse<Data>> {
  const send = () => logResult(tag, request());
  const response = await (quiet ? send() : attempt.whileBusy(send));
  if (response.result !== timedOut || attempt.isStale()) return response;
  return (await offerRetry(attempt.client)) && !attempt.isStale() ? withRetry(attempt, tag, request) : response;
}
