import { stallTimer } from '../lib/stallTimer';
import { finishInBackground } from '../platform/backgroundTime';
import { defaultTimeout, TimeoutError } from './fetchText';

export interface FutchOptions {
  method?: string;
  headers?: Record<string, string>;
  body?: string | FormData | Blob;
}

/** In bytes. */
export type OnUploadProgress = (progress: { loaded: number; total: number }) => void;

/**
 * A request that reports its upload's progress. It resolves with the finished request whatever its status. It rejects
 * when the connection fails, or after a minute with neither progress nor a response.
 */
export function Futch(
  url: string,
  { method = 'GET', headers = {}, body }: FutchOptions = {},
  onProgress?: OnUploadProgress,
): Promise<XMLHttpRequest> {
  const response = new Promise<XMLHttpRequest>((resolve, reject) => {
    const request = new XMLHttpRequest();
    request.open(method, url);
    Object.entries(headers).forEach(([name, value]) => request.setRequestHeader(name, value));
    const stall = stallTimer(defaultTimeout, () => {
      reject(new TimeoutError('The upload has stalled.'));
      request.abort();
    });
    request.onload = () => {
      stall.stop();
      resolve(request);
    };
    request.onerror = () => {
      stall.stop();
      reject(new Error('The request got no response.'));
    };
    request.ontimeout = request.onerror;
    request.upload.onprogress = ({ loaded, total }) => {
      stall.touch();
      onProgress?.({ loaded, total });
    };
    request.send(body ?? null);
  });
  return finishInBackground(response);
}
