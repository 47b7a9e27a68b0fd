import { expoModule, isIos } from '../support/native';

export const mailComposer = expoModule('ExpoMailComposer', {
  composeAsync: jest.fn(async (_options: object) => ({ status: isIos ? 'sent' : 'undetermined' })),
});
