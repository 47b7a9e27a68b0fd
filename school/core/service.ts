/*
 * Answers everything below a service's prefix. A request is recorded, may be refused by the guard,
 * is matched to a call by its path and field names, and has its values checked; only then do
 * faults apply and the call's handler run. Whatever is not understood along the way is noted in
 * the shared context and answered with a refusal that carries the reason. The handler works on the
 * context's world, and a session is looked up for it first if the call needs a token.
 */
import type { FastifyInstance, FastifyReply, FastifyRequest } from 'fastify';
import { catchUp, inOwnWords, keptFields } from '../world/habits';
import { isLanguage } from '../world/words';
import { type ApiResult, type Asked, type Call, Misunderstanding, refusal } from './call';
import { CallTable } from './callTable';
import { emptyForm, type Form } from './form';
import type { Fault } from './faults';
import type { SchoolContext, Received } from './context';
import { spoilt } from './spoil';
import { valueProblem } from './values';

/** The result code for what the school does not understand: no text of the app knows this code. */
const notUnderstood = 400;
/** The result code for a token that is missing, unknown or signed out. */
const noSuchToken = 21;

/** One of the back ends: everything below its prefix, as "/family/:region". */
export interface Service {
  prefix: string;
  calls: Call[];
  /** Refuses a request before its form is looked at; returns whether it did. */
  guard?(request: FastifyRequest, form: Form, reply: FastifyReply): boolean;
}

export function serve(app: FastifyInstance, service: Service, context: SchoolContext) {
  const calls = new CallTable(service.calls);

  app.all<{ Params: { '*': string } }>(`${service.prefix}/*`, async (request, reply) => {
    const path = `/${request.params['*']}`;
    const form = (request.body as Form | undefined) ?? emptyForm();
    // The host is the URL without its query, its leading slash and the path: `/family/hk/list`
    // with the path `/list` leaves `family/hk`.
    const received: Received = {
      host: request.url.split('?')[0]!.slice(1, -path.length),
      path,
      fields: form.fields,
      headers: request.headers as Record<string, string>,
    };
    // Recorded before any check, so refused requests are in the list too. The member and the
    // response are filled in on this same object later.
    context.received.push(received);
    const confused = (reason: string) => {
      context.misunderstand(`${request.method} ${received.host}${path}: ${reason}`);
      return { ...refusal(notUnderstood), message: reason };
    };

    // A guard that returns true must have seen to the reply itself, since nothing more is sent
    // here.
    if (service.guard?.(request, form, reply)) return reply;
    if (request.method !== 'POST') return confused('there is no such call');
    const names = form.fields.map(([name]) => name);
    const call = calls.find(path, names);
    if (typeof call === 'string') return confused(call);
    const problem = valueProblem(form.fields) ?? form.problem;
    if (problem !== undefined) return confused(problem);

    // Comes after the checks, so a request that is not understood neither waits nor uses up a
    // fault that was set for a few times only.
    const fault = await context.faults.next(path, request);
    // Held back on its way, and given up by the app meanwhile.
    if (request.socket.destroyed) return hangUp(reply);
    if (fault !== undefined && !(await survives(fault, reply))) return reply;
    // The fault itself is the response here. The handler does not run, so the world is unchanged
    // and no response is recorded.
    if (typeof fault === 'object' && 'result' in fault) return fault;

    try {
      catchUp(context.world);
      const response = inOwnWords(context.world, await dispatch(call, askedWith(form, context, request), received));
      received.response = response;
      if (fault === 'lost answer') return hangUp(reply);
      return fault === 'JSON as text'
        ? reply.type('text/plain; charset=utf-8').send(JSON.stringify(response))
        : spoilt(response, fault);
    } catch (error) {
      // A handler may throw this at any depth. As `dispatch` is awaited inside the try, a rejected
      // promise ends up here as well; other errors go on to Fastify.
      if (error instanceof Misunderstanding) return confused(error.message);
      throw error;
    }
  });
}

/**
 * Family calls carry their token in `accessToken`, all others that need one in `access_token`.
 * Without a session the handler is not reached.
 */
function dispatch(call: Call, asked: Asked, received: Received): ApiResult | Promise<ApiResult> {
  if (call.token === 'none') return call.handle(asked);
  const { family, platform } = asked.world.tokens;
  if (call.token === 'family') {
    const session = family.find(asked.field('accessToken'));
    received.member = session?.holder.account.login;
    return session ? call.handle({ ...asked, session }) : refusal(noSuchToken);
  }
  const session = platform.find(asked.field('access_token'));
  // A platform session may belong to a holder without an account; then the parent's email stands
  // for the member.
  received.member = session?.holder.account?.login ?? session?.holder.parent?.email;
  return session ? call.handle({ ...asked, session }) : refusal(noSuchToken);
}

function askedWith(form: Form, context: SchoolContext, request: FastifyRequest): Asked {
  const fields = keptFields(context.world, form.fields);
  // If a name occurs twice, `field` gives the last value, while `fields` still has both. A missing
  // field reads as an empty string, so handlers cannot tell the two apart by `field`.
  const values = new Map(fields);
  const lang = values.get('lang');
  return {
    field: (name) => values.get(name) ?? '',
    fields,
    files: form.files,
    lang: isLanguage(lang) ? lang : 'zh',
    world: context.world,
    origin: originOf(request),
  };
}

/** Scheme, host and port of this school as the asker knows it. */
export const originOf = (request: FastifyRequest) => `${request.protocol}://${request.host}`;

export function hangUp(reply: FastifyReply): FastifyReply {
  // Fastify has to give up the reply first, or it would still try to answer on the destroyed
  // connection.
  reply.hijack();
  reply.raw.destroy();
  return reply;
}

/** Whether a response still follows. */
export async function survives(fault: Fault, reply: FastifyReply): Promise<boolean> {
  if (fault === 'no answer') {
    hangUp(reply);
    return false;
  }
  if (fault === 'server error') {
    await reply.code(500).type('text/html').send('<h1>500</h1>');
    return false;
  }
  if (fault === 'no JSON') {
    await reply.type('text/html').send('<h1>We are moving house</h1>');
    return false;
  }
  if (typeof fault === 'object' && 'delay' in fault) {
    await new Promise((resolve) => setTimeout(resolve, fault.delay));
  }
  // Reached by the remaining faults too: the route handler deals with those itself, before or
  // after the call.
  return true;
}
