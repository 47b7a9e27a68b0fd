import { nativeModule } from '../support/native';

export const share = nativeModule('RNShare', {
  isBase64File: async () => false,
  open: jest.fn(async (_options: { urls: string[] }) => ({ success: true, message: 'example.messenger' })),
});
