/** The placeholder for the development school's host in the sample settings. */
const placeholder = '{school}';

/** A deep copy with the school's host in the place of the placeholder. */
export function withSchoolHost<Value>(value: Value, schoolHost: string): Value {
  const fill = (part: unknown): unknown => {
    if (typeof part === 'string') return part.replaceAll(placeholder, schoolHost);
    if (Array.isArray(part)) return part.map(fill);
    if (typeof part !== 'object' || part === null) return part;
    return Object.fromEntries(Object.entries(part).map(([name, inner]) => [name, fill(inner)]));
  };
  return fill(value) as Value;
}
