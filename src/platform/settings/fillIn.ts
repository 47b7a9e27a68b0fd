/** Stands in the sample settings where the address of the school on the same machine belongs. */
const placeholder = '{school}';

/** The same value with the school's address in every text, however deep. */
export function fillIn<Value>(value: Value, schoolHost: string): Value {
  const fill = (part: unknown): unknown => {
    if (typeof part === 'string') return part.replaceAll(placeholder, schoolHost);
    if (Array.isArray(part)) return part.map(fill);
    if (typeof part !== 'object' || part === null) return part;
    return Object.fromEntries(Object.entries(part).map(([name, inner]) => [name, fill(inner)]));
  };
  return fill(value) as Value;
}
