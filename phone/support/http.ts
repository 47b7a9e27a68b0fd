import { request } from 'node:http';
import { inRealTime } from './native';

export interface HttpResponse {
  status: number;
  headers: Record<string, string>;
  body: Buffer;
}

/** One real request, for the stand-ins of the libraries that use the network; `onStart` is handed what ends it. */
export function send(
  url: string,
  method: string,
  headers: Record<string, string>,
  body?: Uint8Array | string | null,
  onStart?: (cancel: () => void) => void,
) {
  return inRealTime(
    new Promise<HttpResponse>((resolve, reject) => {
      const outgoing = request(url, { method, headers }, (response) => {
        const chunks: Buffer[] = [];
        const head = { status: response.statusCode ?? 0, headers: response.headers as Record<string, string> };
        response.on('data', (chunk: Buffer) => chunks.push(chunk));
        response.on('error', reject).on('end', () => resolve({ ...head, body: Buffer.concat(chunks) }));
      });
      outgoing.on('error', reject).end(body ? Buffer.from(body) : undefined);
      onStart?.(() => outgoing.destroy());
    }),
  );
}
