import { readPaymentMessage } from './readPaymentMessage';

const links = { app_url: 'fps://1', code_img_url: 'https://pay.example/qr.png' };

test.each([
  [
    'links win over an action',
    { ...links, pay_url: '', action: 'cancel' },
    { appUrl: 'fps://1', codeImgUrl: links.code_img_url },
  ],
  ['links are complete or none', { ...links, action: 'cancel' }, { action: 'cancel' }],
  ['an action is a text', { action: 1 }, null],
  ['a list says nothing', ['cancel'], null],
  ['null says nothing', null, null],
])('%s', (_rule, message, read) => {
  expect(readPaymentMessage(JSON.stringify(message))).toEqual(read);
});

test('what is no JSON says nothing', () => {
  expect(readPaymentMessage('cancel')).toBeNull();
});
