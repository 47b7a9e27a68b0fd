import { isIos, nativeModule } from '../support/native';

export const share = nativeModule('RNShare', {
  isBase64File: async () => false,
  // Android never learns the chosen app, and most apps end as "cancelled" after they have taken the file.
  open: jest.fn(
    async (_options: { url?: string; urls?: string[] }): Promise<{ success: boolean; message?: string }> => ({
      success: isIos,
      message: isIos ? 'example.messenger' : 'CANCELED',
    }),
  ),
});

/** The uri of the one file that was shared last. The library makes a list of it for iOS alone. */
export function sharedUri(): string {
  const { url, urls } = share.open.mock.lastCall?.[0] ?? {};
  return (isIos ? urls?.[0] : url) ?? '';
}
