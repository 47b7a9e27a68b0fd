/** `tag:JSON`, or the tag alone; a value that has no JSON form is named, for a diagnostic line never stops the app. */
export function line(tag: string, value?: unknown): string {
  if (value === undefined) return tag;
  try {
    return `${tag}:${JSON.stringify(value)}`;
  } catch {
    return `${tag}:${String(value)}`;
  }
}
