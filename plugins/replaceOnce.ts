/** Replaces a text that the template's code must hold exactly once. */
export function replaceOnce(code: string, before: string, after: string): string {
  const [start, rest, ...more] = code.split(before);
  if (rest === undefined || more.length > 0) throw new Error(`The template no longer says ${before} once.`);
  return `${start}${after}${rest}`;
}
