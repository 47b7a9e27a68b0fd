import fastify, { type FastifyInstance } from 'fastify';
import { serveApp, type WebAppOptions } from './app/webApp';
import type { Call } from './core/call';
import { exportedIn } from './core/folder';
import type { Fault, Faults } from './core/faults';
import { SchoolContext, type Received } from './core/context';
import { receiveForms } from './core/receiveForms';
import { serve } from './core/service';
import { signedRequestsOnly } from './gateway/guard';
import { makeWorld, type Situation, type SituationName, situationNamed, type World } from './world';
import type { Habits } from './world/habits';
import { findMember } from './world/members';

export interface SchoolOptions extends WebAppOptions {
  /** A free port when absent. */
  port?: number;
  host?: string;
  situation?: SituationName | Situation;
  /** What its back ends do otherwise than the usual school's. */
  habits?: Partial<Habits>;
  /** What the clock at the school says when it opens; it goes on from there. */
  now?: Date;
  /** The clock moves only with `passTime`. */
  paused?: boolean;
  /** Hears of everything that the school does not understand. */
  complain?: (sentence: string) => void;
}

/** A running school. */
export interface School {
  /** As "http://127.0.0.1:8400". */
  address: string;
  world: World;
  /** The login name of the one whom the situation is about. */
  who: string;
  /** A new family token of this member, as if they had signed in before. */
  tokenOf(login: string): string;
  /** Every request to a back end, in order. */
  received: readonly Received[];
  /** What the app should never have sent: a flow that leaves something here has failed. */
  misunderstood: readonly string[];
  /** From now on, or only the next few times, the call with this path goes wrong. */
  goWrong(path: string, fault: Fault, times?: number): void;
  /** Everything works again, or this one call. */
  goRight(path?: string): void;
  /** Holds the responses of this call back, or only the next few, until the returned function is called. */
  hold(path: string, times?: number): () => void;
  /** Resolves as soon as a request with such headers is being held back. */
  whenHeld: Faults['whenHeld'];
  /** Moves the school's clock, when the page's has jumped ahead. */
  passTime(milliseconds: number): void;
  close(): Promise<void>;
}

/** Something else that the school serves: pages, pictures, a store for files. */
export type Site = (app: FastifyInstance, context: SchoolContext) => void | Promise<void>;

export async function startSchool(options: SchoolOptions = {}): Promise<School> {
  const situation =
    typeof options.situation === 'string' ? situationNamed(options.situation) : (options.situation ?? {});
  const opened = Date.now();
  let ahead = (options.now?.getTime() ?? opened) - opened;
  const now = () => new Date((options.paused ? opened : Date.now()) + ahead);
  const context = new SchoolContext(makeWorld(situation, now), options.complain);
  Object.assign(context.world.habits, options.habits);

  // A browser sends a request again when a connection that it has used before breaks: here each serves one request.
  const app = fastify({ forceCloseConnections: true, bodyLimit: 200 * 1024 * 1024 });
  app.addHook('onRequest', async (_request, reply) => void reply.header('connection', 'close'));
  // Any download can be held back by its path.
  app.addHook('onRequest', async (request) => {
    if (request.method === 'GET') await context.faults.whileHeld(request.url.split('?')[0]!, request);
  });
  await receiveForms(app);

  const calls = (folder: string) => exportedIn<Call[]>(folder, 'calls').flat();
  const guard = signedRequestsOnly(context);
  serve(app, { prefix: '/family/:region', calls: calls('family') }, context);
  serve(app, { prefix: '/gateway/:side', calls: calls('gateway'), guard }, context);
  serve(app, { prefix: '/resource/:side', calls: calls('resource'), guard }, context);
  serve(app, { prefix: '/album/v1', calls: calls('album') }, context);
  for (const site of exportedIn<Site>('sites', 'site')) await site(app, context);
  await serveApp(app, context.world, options);

  const address = await app.listen({ port: options.port ?? 0, host: options.host ?? '127.0.0.1' });
  return {
    address,
    world: context.world,
    who: situation.who ?? 'lokyi',
    tokenOf: (login) => tokenOf(context.world, login),
    received: context.received,
    misunderstood: context.misunderstood,
    goWrong: (path, fault, times) => context.faults.expect(path, fault, times),
    goRight: (path) => context.faults.settle(path),
    hold: (path, times) => context.faults.hold(path, times),
    whenHeld: (matches) => context.faults.whenHeld(matches),
    passTime: (milliseconds) => void (ahead += milliseconds),
    close: () => app.close(),
  };
}

function tokenOf(world: World, login: string): string {
  const member = findMember(world, login);
  if (!member) throw new Error(`Nobody at the school is called ${login}.`);
  return world.tokens.family.issue(member, 'an earlier start');
}
