import { redact, redactText } from './redact';

/** `tag:JSON`, or the tag alone, without secrets. A diagnostic line never stops the app, whatever it is handed. */
export function line(tag: string, value?: unknown): string {
  const start = redactText(String(tag));
  if (value === undefined) return start;
  try {
    return `${start}:${JSON.stringify(value, redact)}`;
  } catch {
    return `${start}:(no JSON form)`;
  }
}
