import { readFile } from 'node:fs/promises';
import { join, resolve } from 'node:path';
import fastifyStatic from '@fastify/static';
import type { FastifyInstance } from 'fastify';
import { appTypes } from '../../settings/types';
import type { World } from '../world';
import { password, sampleSignIns } from '../world/accounts';
import { toAdd } from '../world/members';
import { passOn } from './passOn';
import { servePushes, withPushes } from './pushes';

/** Where the built app lies; DIST names another folder, so that several builds can be tried side by side. */
const built = resolve(process.env['DIST'] ?? join(__dirname, '../../dist'));

/** A phone-sized window gets the app itself, a wide one the app in the frame of a phone; `?frame=no` forbids the frame. */
const lookForFrame = `<script>
  if (top === self && Math.min(innerWidth, innerHeight) > 500 && !/[?&]frame=no\\b/.test(location.search))
    location.replace('/frame' + location.search);
</script>`;

// After the viewport tag: before it a phone's browser claims to be 980 points wide.
const withFrame = (page: string) => page.replace('</head>', `${lookForFrame}</head>`);

export interface WebAppOptions {
  /** Where Expo's own server shows the app, as "127.0.0.1:8081"; the built app when absent. */
  devServer?: string;
  /** Whether the page's phone receives the school's pushes. */
  pushes?: boolean;
}

/** Serves the browser build of the app, or what Expo's own server makes of the sources. */
export async function serveApp(app: FastifyInstance, world: World, { devServer, pushes = false }: WebAppOptions) {
  const change = (page: string) => withFrame(pushes ? withPushes(page) : page);
  if (pushes) servePushes(app, world);
  app.get('/frame', async (_request, reply) => {
    const accounts = sampleSignIns(world.accounts);
    const page = await readFile(join(__dirname, 'frame.html'), 'utf8');
    const school = JSON.stringify({ accounts, password, toAdd, editions: appTypes });
    return reply.type('text/html').send(page.replace("'{school}'", () => school));
  });

  if (devServer !== undefined) return passOn(app, devServer, change);

  await app.register(fastifyStatic, { root: built, index: false });
  app.get('/', async (_request, reply) => {
    const page = await readFile(join(built, 'index.html'), 'utf8').catch(() => undefined);
    if (page === undefined) return reply.code(503).send('The browser app is not built yet: "npm start" builds it.');
    return reply.type('text/html').send(change(page));
  });
}
