/** Parts of the names under which secrets travel. `sign_url` and `callback` belong to an upload grant. */
const secretWords =
  'token|passw|pwd|secret|v_?code|veri[a-z]{0,8}_?code|email_?code|device_?id|callback|sign_url|signature|authorization';

const secretName = new RegExp(secretWords, 'i');

const isSecretName = (name: unknown): boolean => typeof name === 'string' && secretName.test(name);

/** `accessToken=…` in a form body. */
const formField = new RegExp(`((?:${secretWords})[\\w-]{0,40}=)[^&\\n]*`, 'gi');
/** `"token":"…"` in JSON that stands in a text, however often its quotes are escaped. */
const jsonField = new RegExp(
  `((?:${secretWords})[\\w-]{0,40}\\\\*["']\\s*:\\s*)(?:(\\\\*["']).*?(?:(?<!\\\\)\\2|$)|[^,}\\s]*)`,
  'gis',
);

/** A url, or a path, ends before its "?" or "#"; a question mark in a sentence stays. */
function withoutUrlQuery(word: string): string {
  const start = word.search(/[?#]/);
  if (start < 0) return word;
  const url = word.slice(0, start);
  return url.includes('/') || word.includes('=', start) ? url : word;
}

/** A text without the queries of its urls and the values of its secret fields. */
export function redactText(text: string): string {
  const short = /[?#]/.test(text) ? text.replace(/[^\s"'<>]+/g, withoutUrlQuery) : text;
  return secretName.test(short) ? short.replace(jsonField, '$1$2…$2').replace(formField, '$1…') : short;
}

/** A replacer for `JSON.stringify` that leaves secrets out, at any depth. */
export function redact(this: object, key: string, value: unknown): unknown {
  // A form's fields are pairs of name and value.
  const name = Array.isArray(this) ? key === '1' && this.length === 2 && (this[0] as unknown) : key;
  if (isSecretName(name)) return undefined;
  if (value instanceof Error) return redactText(String(value));
  if (typeof value !== 'string') return value;
  // A call that exchanges something for a token returns it as a bare text.
  return key === 'data' && 'result' in this ? undefined : redactText(value);
}
