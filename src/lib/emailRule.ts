/**
 * Whether a text can be an e-mail address: one "@" with at least two characters before it, and behind it at least two
 * pieces between dots.
 */
export function isEmailAddress(text: string): boolean {
  const [name = '', host = '', ...more] = text.split('@');
  const pieces = host.split('.');
  return more.length === 0 && name.length >= 2 && pieces.length >= 2 && pieces.every(Boolean);
}

/** The verification codes that are mailed have so many characters. */
export const codeLength = 6;
