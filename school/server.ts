import fastifyMultipart from '@fastify/multipart';
import fastify, { type FastifyInstance, type FastifyRequest } from 'fastify';
import { sampleSettings } from '../settings/sample';
import { serveApp } from './app/webApp';
import type { Call } from './core/call';
import { exportedIn } from './core/folder';
import { emptyForm, readForm } from './core/form';
import type { Mishap } from './core/mishaps';
import { Office, type Received } from './core/office';
import { serve } from './core/service';
import { SignatureCheck } from './gateway/signature';
import { makeWorld, type World } from './world';
import { findMember } from './world/members';
import { type Situation, type SituationName, situations } from './world/situations';

export interface SchoolOptions {
  /** A free port when absent. */
  port?: number;
  host?: string;
  situation?: SituationName | Situation;
  /** What the clock at the school says when it opens; it goes on from there. */
  now?: Date;
  /** Where Expo's own server shows the app, as "127.0.0.1:8081"; the built app when absent. */
  devServer?: string;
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
  goWrong(path: string, mishap: Mishap, times?: number): void;
  /** Everything works again, or this one call. */
  goRight(path?: string): void;
  /** Holds the answers of this call back until the returned function is called. */
  hold(path: string): () => void;
  /** Moves the school's clock, when the page's has jumped ahead. */
  passTime(milliseconds: number): void;
  close(): Promise<void>;
}

/** Something else that the school answers: pages, pictures, a store for files. */
export type Site = (app: FastifyInstance, office: Office) => void | Promise<void>;

export async function startSchool(options: SchoolOptions = {}): Promise<School> {
  const situation = typeof options.situation === 'string' ? situations[options.situation] : (options.situation ?? {});
  let ahead = (options.now?.getTime() ?? Date.now()) - Date.now();
  const now = () => new Date(Date.now() + ahead);
  const office = new Office(makeWorld(situation, now), options.complain);

  // A browser sends a request again when a connection that it has used before breaks: here each serves one request.
  const app = fastify({ forceCloseConnections: true, bodyLimit: 200 * 1024 * 1024 });
  app.addHook('onRequest', async (_request, reply) => void reply.header('connection', 'close'));
  await readForms(app);

  serve(app, { prefix: '/family/:region', calls: callsIn('family') }, office);
  serveSigned(app, '/gateway/:side', 'gateway', office);
  for (const site of exportedIn<Site>('sites', 'site')) await site(app, office);
  await serveApp(app, office.world, options.devServer);

  const address = await app.listen({ port: options.port ?? 0, host: options.host ?? '127.0.0.1' });
  return {
    address,
    world: office.world,
    who: situation.who ?? 'lokyi',
    tokenOf: (login) => tokenOf(office.world, login),
    received: office.received,
    misunderstood: office.misunderstood,
    goWrong: (path, mishap, times) => office.mishaps.expect(path, mishap, times),
    goRight: (path) => office.mishaps.settle(path),
    hold: (path) => office.mishaps.hold(path),
    passTime: (milliseconds) => void (ahead += milliseconds),
    close: () => app.close(),
  };
}

function tokenOf(world: World, login: string): string {
  const member = findMember(world, login);
  if (!member) throw new Error(`Nobody at the school is called ${login}.`);
  return world.tokens.family.issue(member, 'an earlier start');
}

const callsIn = (folder: string) => exportedIn<Call[]>(folder, 'calls').flat();

/** Forms keep their order: a back end may insist on it. */
async function readForms(app: FastifyInstance) {
  app.addContentTypeParser('application/x-www-form-urlencoded', { parseAs: 'string' }, (_request, body, done) =>
    done(null, readForm(String(body))),
  );
  await app.register(fastifyMultipart, { limits: { fileSize: 200 * 1024 * 1024 } });
  app.addHook('preValidation', async (request) => {
    if (!request.isMultipart()) return;
    const form = emptyForm();
    for await (const part of request.parts()) {
      if (part.type === 'field') {
        form.fields.push([part.fieldname, String(part.value)]);
        continue;
      }
      const bytes = await part.toBuffer();
      form.fields.push([part.fieldname, part.filename]);
      form.files.push({ field: part.fieldname, name: part.filename, type: part.mimetype, bytes });
    }
    request.body = form;
  });
}

/** A back end behind the signed gateway: each side, China's and everybody else's, has a key and a secret of its own. */
function serveSigned(app: FastifyInstance, prefix: string, folder: string, office: Office) {
  const check = new SignatureCheck((request: FastifyRequest) => {
    const region = { main: 'hk', cn: 'cn' }[(request.params as { side: string }).side] as 'hk' | 'cn' | undefined;
    return region && { key: sampleSettings.gatewayKey[region], secret: sampleSettings.gatewaySecret[region] };
  }, office.world.now);

  serve(
    app,
    {
      prefix,
      calls: callsIn(folder),
      guard(request, form, reply) {
        const fault = check.fault(request, form.fields);
        if (fault === undefined) return false;
        office.misunderstand(`${request.url}: ${fault}`);
        void reply
          .code(400)
          .header('x-ca-request-id', String(request.id))
          .header('x-ca-error-message', encodeURI(fault));
        void reply.send();
        return true;
      },
    },
    office,
  );
}
