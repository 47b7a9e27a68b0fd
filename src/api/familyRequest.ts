import { type Field, formBody, type RequestOptions, withTimeout } from './form';
import type { Reader } from './read';
import { type ApiResponse, readResponse } from './response';

/** A form request to the family interface. It never throws and is never repeated by itself. */
export function familyRequest<Data>(
  url: string,
  fields: readonly Field[],
  reader: Reader<Data>,
  { timeout, accept }: RequestOptions = {},
): Promise<ApiResponse<Data>> {
  const post = async (): Promise<ApiResponse<Data>> => {
    try {
      const response = await fetch(url, {
        method: 'POST',
        headers: { Accept: 'application/json', 'Content-Type': 'application/x-www-form-urlencoded' },
        body: formBody(fields),
      });
      return readResponse(await response.text(), reader, accept);
    } catch {
      return { ok: false, reason: 'noConnection' };
    }
  };
  return withTimeout(post(), timeout);
}
