import type { FastifyInstance, FastifyReply, FastifyRequest } from 'fastify';
import { isLanguage } from '../world/words';
import { type ApiResult, type Asked, type Call, formFault, Misunderstanding, refusal } from './call';
import { emptyForm, type Form } from './form';
import type { Mishap } from './mishaps';
import type { Office, Received } from './office';
import { valueFault } from './values';

/** Answers what the school does not understand: no text of the app knows this code. */
const notUnderstood = 400;
/** Answers a token that is missing, unknown or signed out. */
const noSuchToken = 21;

/** One of the back ends: everything below its prefix, as "/family/:region". */
export interface Service {
  prefix: string;
  calls: Call[];
  /** Refuses a request before its form is looked at; returns whether it did. */
  guard?(request: FastifyRequest, form: Form, reply: FastifyReply): boolean;
}

export function serve(app: FastifyInstance, service: Service, office: Office) {
  const calls = new Map(service.calls.map((call) => [call.path, call]));

  app.all<{ Params: { '*': string } }>(`${service.prefix}/*`, async (request, reply) => {
    const path = `/${request.params['*']}`;
    const form = (request.body as Form | undefined) ?? emptyForm();
    const received: Received = {
      host: request.url.split('?')[0]!.slice(1, -path.length),
      path,
      fields: form.fields,
      headers: request.headers as Record<string, string>,
    };
    office.received.push(received);
    const confused = (reason: string) => {
      office.misunderstand(`${request.method} ${received.host}${path}: ${reason}`);
      return { ...refusal(notUnderstood), message: reason };
    };

    if (service.guard?.(request, form, reply)) return reply;
    const call = calls.get(path);
    if (!call || request.method !== 'POST') return confused('there is no such call');
    const fault =
      formFault(
        call.form,
        form.fields.map(([name]) => name),
      ) ??
      valueFault(form.fields) ??
      form.fault;
    if (fault !== undefined) return confused(fault);

    const mishap = await office.mishaps.next(path);
    if (mishap !== undefined && !(await survives(mishap, reply))) return reply;
    if (typeof mishap === 'object' && 'result' in mishap) return mishap;

    try {
      const answer = await answerTo(call, askedWith(form, office, request), received);
      return mishap === 'JSON as text' ? reply.type('text/plain; charset=utf-8').send(JSON.stringify(answer)) : answer;
    } catch (error) {
      if (error instanceof Misunderstanding) return confused(error.message);
      throw error;
    }
  });
}

function answerTo(call: Call, asked: Asked, received: Received): ApiResult | Promise<ApiResult> {
  if (call.token === 'none') return call.answer(asked);
  const { family, platform } = asked.world.tokens;
  if (call.token === 'family') {
    const session = family.find(asked.field('accessToken'));
    received.member = session?.holder.account.login;
    return session ? call.answer({ ...asked, session }) : refusal(noSuchToken);
  }
  const session = platform.find(asked.field('access_token'));
  received.member = session?.holder.account?.login ?? session?.holder.parent?.email;
  return session ? call.answer({ ...asked, session }) : refusal(noSuchToken);
}

function askedWith(form: Form, office: Office, request: FastifyRequest): Asked {
  const values = new Map(form.fields);
  const lang = values.get('lang');
  return {
    field: (name) => values.get(name) ?? '',
    fields: form.fields,
    files: form.files,
    lang: isLanguage(lang) ? lang : 'zh',
    world: office.world,
    address: addressOf(request),
  };
}

/** Scheme, host and port of this school as the asker knows it. */
export const addressOf = (request: FastifyRequest) => `${request.protocol}://${request.host}`;

/** Whether an answer still follows. */
export async function survives(mishap: Mishap, reply: FastifyReply): Promise<boolean> {
  if (mishap === 'no answer') {
    reply.hijack();
    reply.raw.destroy();
    return false;
  }
  if (mishap === 'server error') {
    await reply.code(500).type('text/html').send('<h1>500</h1>');
    return false;
  }
  if (mishap === 'no JSON') {
    await reply.type('text/html').send('<h1>We are moving house</h1>');
    return false;
  }
  if (typeof mishap === 'object' && 'delay' in mishap) {
    await new Promise((resolve) => setTimeout(resolve, mishap.delay));
  }
  return true;
}
