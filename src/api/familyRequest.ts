import { fetchText } from './fetchText';
import { type Field, formBody, type RequestOptions } from './form';
import type { Reader } from './read';
import { type ApiResponse, readResponse, receive } from './response';

/** A form request to the family interface. It never throws and is never repeated by itself. */
export function familyRequest<Data>(
  url: string,
  fields: readonly Field[],
  reader: Reader<Data>,
  { timeout, accept }: RequestOptions = {},
): Promise<ApiResponse<Data>> {
  const headers = { Accept: 'application/json', 'Content-Type': 'application/x-www-form-urlencoded' };
  const post = () => fetchText(url, { method: 'POST', headers, body: formBody(fields) }, timeout);
  return receive(post, (body) => readResponse(body, reader, accept));
}
