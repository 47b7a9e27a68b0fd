import { expoModule } from '../support/native';

const fingerprint = 1;

export const localAuthentication = expoModule('ExpoLocalAuthentication', {
  isEnrolledAsync: jest.fn(async () => false),
  supportedAuthenticationTypesAsync: async () => [fingerprint],
  authenticateAsync: jest.fn(async (_options: object) => ({ success: true })),
  cancelAuthenticate: jest.fn(async () => undefined),
});
