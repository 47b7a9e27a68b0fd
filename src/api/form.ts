/** Name and value, in the order in which the back end wants them. */
export type Field = readonly [name: string, value: string | number | null | undefined];

/** "name=value" pairs joined by "&"; only the values are encoded. */
export const formBody = (fields: readonly Field[]): string =>
  fields.map(([name, value]) => `${name}=${encodeURIComponent(value ?? '')}`).join('&');

export interface RequestOptions {
  /** Ends the request after so many milliseconds. */
  timeout?: number;
  /** The result codes that mean success. */
  accept?: readonly number[];
}
