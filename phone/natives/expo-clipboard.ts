import { expoModule } from '../support/native';

export const clipboard = expoModule('ExpoClipboard', { setStringAsync: jest.fn(async (_text: string) => true) });
