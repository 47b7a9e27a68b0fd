import { type Field, formBody, type RequestOptions, withTimeout } from './form';
import type { Reader } from './read';
import { type ApiResponse, readResponse, receive } from './response';

/** A form request to the family interface. It never throws and is never repeated by itself. */
export function familyRequest<Data>(
  url: string,
  fields: readonly Field[],
  reader: Reader<Data>,
  { timeout, accept }: RequestOptions = {},
): Promise<ApiResponse<Data>> {
  const post = async () => {
    const response = await fetch(url, {
      method: 'POST',
      headers: { Accept: 'application/json', 'Content-Type': 'application/x-www-form-urlencoded' },
      body: formBody(fields),
    });
    return { status: response.status, body: await response.text() };
  };
  return withTimeout(
    receive(post, (body) => readResponse(body, reader, accept)),
    timeout,
  );
}
