/** One field of a form as it arrived. */
export type Field = [name: string, value: string];

/** A file that arrived with a multipart form. */
export interface SentFile {
  /** The field that carried it. */
  field: string;
  name: string;
  type: string;
  bytes: Buffer;
}

export interface Form {
  fields: Field[];
  files: SentFile[];
  /** What is wrong with the way it was written, if anything. */
  problem?: string;
}

export const emptyForm = (): Form => ({ fields: [], files: [] });

/** Reads an urlencoded body in its own order, and notices a value that was not encoded as a URI component. */
export function readForm(body: string): Form {
  const form = emptyForm();
  for (const pair of body === '' ? [] : body.split('&')) {
    const [name = '', ...rest] = pair.split('=');
    const raw = rest.join('=');
    let value = raw;
    try {
      value = decodeURIComponent(raw.replaceAll('+', ' '));
    } catch {
      form.problem = `the value of ${name} is not percent-encoded`;
    }
    if (encodeURIComponent(value) !== raw) form.problem ??= `the value of ${name} is not encoded as a URI component`;
    form.fields.push([name, value]);
  }
  return form;
}
