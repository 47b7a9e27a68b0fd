// React Native's own XMLHttpRequest and FormData, which the uploads use, over real HTTP.
import { readFileSync } from 'node:fs';
import { pathOf } from '../support/disk';
import { send } from '../support/http';
import { emit, isIos, nativeModule } from '../support/native';

type HeaderList = Record<string, string> | [string, string][];

interface Body {
  string?: string;
  formData?: { headers: HeaderList; string?: string; uri?: string }[];
}

const entries = (headers: HeaderList) => (Array.isArray(headers) ? headers : Object.entries(headers));
const boundary = 'phone-form-boundary';

const multipart = (parts: NonNullable<Body['formData']>) =>
  Buffer.concat([
    ...parts.flatMap(({ headers, string = '', uri }) => [
      Buffer.from([`--${boundary}`, ...entries(headers).map((header) => header.join(': ')), '', ''].join('\r\n')),
      uri ? readFileSync(pathOf(uri)) : Buffer.from(string),
      Buffer.from('\r\n'),
    ]),
    Buffer.from(`--${boundary}--\r\n`),
  ]);

async function perform(id: number, method: string, url: string, headerList: HeaderList, data: Body): Promise<void> {
  try {
    const headers = Object.fromEntries(entries(headerList));
    if (data.formData) headers['content-type'] = `multipart/form-data; boundary=${boundary}`;
    const body = data.formData ? multipart(data.formData) : Buffer.from(data.string ?? '');
    const response = await send(url, method, headers, body);
    emit('didSendNetworkData', [id, body.length, body.length]);
    emit('didReceiveNetworkResponse', [id, response.status, response.headers, url]);
    emit('didReceiveNetworkData', [id, response.body.toString()]);
    emit('didCompleteNetworkResponse', [id, '', false]);
  } catch (error) {
    setImmediate(() => emit('didCompleteNetworkResponse', [id, String(error), false]));
  }
}

let lastId = 0;

function sendOnIos(
  query: { method: string; url: string; headers: HeaderList; data: Body },
  onId: (id: number) => void,
) {
  onId(++lastId);
  void perform(lastId, query.method, query.url, query.headers, query.data);
}

function sendOnAndroid(method: string, url: string, id: number, headers: HeaderList, data: Body) {
  void perform(id, method, url, headers, data);
}

export const networking = nativeModule('Networking', {
  sendRequest: isIos ? sendOnIos : sendOnAndroid,
  abortRequest() {},
  clearCookies: jest.fn(),
});

for (const name of ['XMLHttpRequest', 'FormData']) {
  const get = () => require(`react-native/Libraries/Network/${name}`).default;
  Object.defineProperty(globalThis, name, { get, configurable: true });
}
