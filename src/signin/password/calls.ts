import { read } from '../../api';
import { checksum, type Client, passwordAccepted } from '../../shell';
import { typeOfEmailPhone } from '../../wizard';

/** Has a reset code sent to an e-mail address or a phone number. */
export function sendReset(client: Client, emailPhone: string) {
  const isEmail = typeOfEmailPhone(emailPhone) === 'email';
  return client.gateway(
    '/user/send_reset',
    [['input', emailPhone], ['email', isEmail ? emailPhone : ''], ['tel', isEmail ? '' : emailPhone], checksum],
    read.anything,
  );
}

export const resetPassword = (client: Client, emailPhone: string, vcode: string, password: string) =>
  client.gateway(
    '/user/reset_password',
    [['input', emailPhone], ['vcode', vcode], ['password', password.trim()], checksum],
    read.anything,
    { accept: passwordAccepted },
  );

export const updatePassword = (client: Client, oldPassword: string, password: string) =>
  client.gateway(
    '/user/update_password',
    [
      ['access_token', client.platformToken],
      ['device_id', client.deviceId],
      ['old_password', oldPassword.trim()],
      ['password', password.trim()],
      checksum,
    ],
    read.anything,
    { accept: passwordAccepted },
  );
