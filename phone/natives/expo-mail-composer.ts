import { expoModule } from '../support/native';

/** Android says "sent" too, whatever became of the mail. */
export const mailComposer = expoModule('ExpoMailComposer', {
  composeAsync: jest.fn(async (_options: object) => ({ status: 'sent' })),
});
