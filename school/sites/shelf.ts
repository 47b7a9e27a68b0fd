import { join } from 'node:path';
import fastifyStatic from '@fastify/static';
import type { Site } from '../server';

/** The files that notices and messages hold, as "/shelf/timetable.pdf"; shelf/make.mjs makes them. */
export const site: Site = async (app) => {
  await app.register(fastifyStatic, { root: join(__dirname, 'shelf'), prefix: '/shelf/', decorateReply: false });
};
