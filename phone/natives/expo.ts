// The global `fetch` of the phones is Expo's; its native half makes real requests here.
import { type HttpResponse, send } from '../support/http';
import { expoModule, SharedObject } from '../support/native';

jest.mock('expo/src/environment/ExpoGo', () => ({
  isRunningInExpoGo: () => false,
  getExpoGoProjectConfig: () => null,
}));

class NativeResponse extends SharedObject {
  received!: HttpResponse;
  get status() {
    return this.received.status;
  }
  get _rawHeaders() {
    return Object.entries(this.received.headers);
  }
  async text() {
    return this.received.body.toString();
  }
  async arrayBuffer() {
    return new Uint8Array(this.received.body).buffer;
  }
}

class NativeRequest extends SharedObject {
  constructor(private readonly response: NativeResponse) {
    super();
  }
  async start(url: string, init: { method: string; headers: [string, string][] }, body: Uint8Array | null) {
    const headers = Object.fromEntries(init.headers);
    this.response.received = await send(url, init.method, headers, body, (cancel) => (this.cancel = cancel));
  }
  cancel = (): void => undefined;
}

expoModule('ExpoFetchModule', { NativeRequest, NativeResponse });
