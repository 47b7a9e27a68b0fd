/**
 * A name that came from outside, as the name of one local file: it can't lead into another folder, and it stays whole in
 * a "file://" address, where "%", "?" and "#" mean something.
 */
export function safeFileName(name: string): string {
  const plain = name.replace(/[/\\%?#\u0000-\u001f\u007f-\u009f]/g, '');
  return /^\.*$/.test(plain) ? 'file' : plain;
}
