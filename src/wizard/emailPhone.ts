import { isEmailAddress } from '../lib/emailRule';

/** Where a verification code goes. */
export interface CodeRecipient {
  emailPhone: string;
  theType: 'email' | 'phone';
}

/** Whatever holds an "@" counts as an e-mail address, anything else as a phone number. */
export const typeOfEmailPhone = (value: string): CodeRecipient['theType'] => (value.includes('@') ? 'email' : 'phone');

/** A typed address or number without its spaces, and the key of the text that says what is wrong with it. */
export function checkEmailPhone(typed: string): { value: string; problem: 'invalidEmail' | 'invalidPhone' | null } {
  const value = typed.trim().replaceAll(' ', '');
  if (typeOfEmailPhone(value) === 'email') return { value, problem: isEmailAddress(value) ? null : 'invalidEmail' };
  return { value, problem: /^\d*$/.test(value) ? null : 'invalidPhone' };
}
