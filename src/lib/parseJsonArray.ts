/** The array in a stored JSON string; empty when the string is missing or holds something else. */
export function parseJsonArray<Entry>(text: string | null): Entry[] {
  try {
    const found = JSON.parse(text ?? '[]') as unknown;
    return Array.isArray(found) ? (found as Entry[]) : [];
  } catch {
    return [];
  }
}
