import { nativeModule } from '../support/native';

const notifications = async () => ({ status: 'granted', settings: {} });
const grantAll = async (names: string[]) => Object.fromEntries(names.map((name) => [name, 'granted']));

let isPromptOpen = false;

/** Android opens one prompt at a time, and refuses whatever is asked for meanwhile. */
async function prompt(names: string[]): Promise<Record<string, string>> {
  if (isPromptOpen) return Object.fromEntries(names.map((name) => [name, 'blocked']));
  isPromptOpen = true;
  await Promise.resolve();
  isPromptOpen = false;
  return grantAll(names);
}

export const permissions = nativeModule(
  'RNPermissions',
  {
    checkNotifications: notifications,
    requestNotifications: notifications,
    check: async () => 'granted',
    request: async () => 'granted',
    checkMultiple: jest.fn(grantAll),
    requestMultiple: jest.fn(prompt),
  },
  'android',
);
