import { createHash } from 'node:crypto';
import { signInRequest } from './signIn';

const secrets = { paymentSignInPrefix: 'sample_payment_sign', paymentSignInConstant: '0123456789'.repeat(4) };

test.each([
  ['https://pay.example/a/b?c=1', 'a%2Fb%3Fc%3D1'],
  ['https://pay.example/', ''],
  ['https://pay.example', ''],
])('the sign-in for %s goes on to "%s"', (paymentUrl, redirect) => {
  const signIn = { token: 'to\r\nken', language: 'english' as const, paymentUrl, now: 1768384800999 };
  const { url, body } = signInRequest('https://family.example', signIn, secrets);

  const digest = createHash('sha256')
    .update(`sample_payment_sign1768384800to\nken${secrets.paymentSignInConstant}`)
    .digest('hex');
  expect(url).toBe('https://family.example/api/curl/backend/token_login');
  expect(body).toBe(
    `accessToken=to%0D%0Aken&lang=english&redirect=${redirect}&app_id=PLGOQHG&time=1768384800&key=${digest.slice(4, 24)}`,
  );
});
