import { nativeModule } from '../support/native';

const notifications = async () => ({ status: 'granted', settings: {} });
const grantAll = async (names: string[]) => Object.fromEntries(names.map((name) => [name, 'granted']));

export const permissions = nativeModule(
  'RNPermissions',
  {
    checkNotifications: notifications,
    requestNotifications: notifications,
    check: async () => 'granted',
    request: async () => 'granted',
    checkMultiple: jest.fn(grantAll),
    requestMultiple: jest.fn(grantAll),
  },
  'android',
);
