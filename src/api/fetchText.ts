import { finishInBackground } from '../platform/backgroundTime';

/** Nobody waits longer for a connection that has died silently. */
export const defaultTimeout = 60_000;

export class TimeoutError extends Error {}

interface HttpResponse {
  status: number;
  body: string;
}

/**
 * A `fetch` that is ended, not only given up, when no response has come in time: a phone lets just a few requests at a
 * time go to one host, and one that still waits can arrive minutes later.
 */
export function fetchText(url: string, init: RequestInit = {}, timeout = defaultTimeout): Promise<HttpResponse> {
  const controller = new AbortController();
  const request = async (): Promise<HttpResponse> => {
    const response = await fetch(url, { ...init, signal: controller.signal });
    return { status: response.status, body: await response.text() };
  };
  const response = new Promise<HttpResponse>((resolve, reject) => {
    const timer = setTimeout(() => {
      reject(new TimeoutError('The request got no response in time.'));
      controller.abort();
    }, timeout);
    void request()
      .then(resolve, reject)
      .finally(() => clearTimeout(timer));
  });
  return finishInBackground(response);
}
