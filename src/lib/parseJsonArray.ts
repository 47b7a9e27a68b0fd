/** The list that a stored JSON text holds; an empty one when it is missing or holds something else. */
export function parseJsonArray<Entry>(text: string | null): Entry[] {
  try {
    const found = JSON.parse(text ?? '[]') as unknown;
    return Array.isArray(found) ? (found as Entry[]) : [];
  } catch {
    return [];
  }
}
