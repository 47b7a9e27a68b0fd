import type { World } from '../world';
import type { Member } from '../world/members';
import type { PlatformUser } from '../world/platform';
import type { Session } from '../world/tokens';
import type { Language } from '../world/words';
import type { Field, SentFile } from './form';

export interface ApiResult {
  result: number;
  data?: unknown;
}

/** What a response is made from. */
export interface Asked {
  /** A field's value; empty when the form may do without the field and did. */
  field(name: string): string;
  fields: Field[];
  files: SentFile[];
  /** The `lang` of the form, "zh" where it has none. */
  lang: Language;
  world: World;
  /** Scheme, host and port of this school as the asker knows it: put it before the path of a picture. */
  origin: string;
}

/** The same, with whose token came along. */
export type AskedBy<Holder> = Asked & { session: Session<Holder> };

/** The fields of a form in their order, as "accessToken lang checksum"; an expression where they vary. */
export type FormRule = string | RegExp | (string | RegExp)[];

type Handler<From> = (asked: From) => ApiResult | Promise<ApiResult>;

export type Call = { path: string; form: FormRule } & (
  | { token: 'none'; handle: Handler<Asked> }
  | { token: 'family'; handle: Handler<AskedBy<Member>> }
  | { token: 'platform'; handle: Handler<AskedBy<PlatformUser>> }
);

/** A call that anybody may make. */
export const openCall = (path: string, form: FormRule, handle: Handler<Asked>): Call => ({
  path,
  form,
  token: 'none',
  handle,
});

/** A call that a signed-in member makes, with the family token in `accessToken`. */
export const memberCall = (path: string, form: FormRule, handle: Handler<AskedBy<Member>>): Call => ({
  path,
  form,
  token: 'family',
  handle,
});

/** A call with a token of the kindergarten platform in `access_token`. */
export const platformCall = (path: string, form: FormRule, handle: Handler<AskedBy<PlatformUser>>): Call => ({
  path,
  form,
  token: 'platform',
  handle,
});

export const success = (data?: unknown): ApiResult => ({ result: 1, data });

export const refusal = (result: number): ApiResult => ({ result });

/** Thrown by a handler that finds something in the form which the app should never send. */
export class Misunderstanding extends Error {}

/** What a page of a long list holds. */
export const page = <Row>(rows: Row[], asked: Asked) => {
  const offset = Number(asked.field('offset'));
  return { total: rows.length, rows: rows.slice(offset, offset + Number(asked.field('limit'))) };
};

export function fitsForm(rule: FormRule, names: string[]): boolean {
  const sent = names.join(' ');
  return [rule].flat().some((form) => (typeof form === 'string' ? form === sent : form.test(sent)));
}

export const wrongForm = (rule: FormRule, names: string[]) =>
  `expected the fields "${[rule].flat().join('" or "')}", got "${names.join(' ')}"`;

/** What is wrong with the fields of a form, or nothing. */
export const formProblem = (rule: FormRule, names: string[]) =>
  fitsForm(rule, names) ? undefined : wrongForm(rule, names);
