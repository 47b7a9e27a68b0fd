import { type Call, fitsForm, wrongForm } from './call';

/** A back end's calls by path. Several modules may serve one path, each in its own form. */
export class CallTable {
  private byPath = new Map<string, Call[]>();

  constructor(calls: Call[]) {
    const declared = new Set<string>();
    for (const call of calls) {
      for (const form of [call.form].flat()) {
        const signature = `${call.path} with the fields "${form}"`;
        if (declared.has(signature)) throw new Error(`The school declares ${signature} twice.`);
        declared.add(signature);
      }
      this.byPath.set(call.path, [...(this.byPath.get(call.path) ?? []), call]);
    }
  }

  /** The one call that takes these fields, or why there is none. */
  find(path: string, names: string[]): Call | string {
    const calls = this.byPath.get(path);
    if (!calls) return 'there is no such call';
    const [call, ...others] = calls.filter(({ form }) => fitsForm(form, names));
    if (others.length > 0) return `several calls take the fields "${names.join(' ')}"`;
    return (
      call ??
      wrongForm(
        calls.flatMap(({ form }) => form),
        names,
      )
    );
  }
}
