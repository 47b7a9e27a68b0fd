/*
 * Renders drawn faces and the logo to PNG with sharp and serves them from a map that lasts as long
 * as the app, one entry to a picture.
 */
import sharp from 'sharp';
import type { Site } from '../server';
import { drawFace, drawLogo } from './faces';

/** Everybody's portrait and the school's logo, drawn when they are first asked for. */
export const site: Site = (app, { world }) => {
  const drawn = new Map<string, Promise<Buffer>>();
  const png = (name: string, draw: () => string) => {
    // The map holds the promise rather than the finished bytes, so requests that come while a
    // picture is still being drawn share one rendering.
    const picture = drawn.get(name) ?? sharp(Buffer.from(draw())).png().toBuffer();
    drawn.set(name, picture);
    return picture;
  };

  app.get<{ Params: { login: string } }>('/pictures/faces/:login.png', async (request, reply) => {
    const account = world.accounts.find(({ login }) => login === request.params.login);
    if (!account) return reply.callNotFound();
    return reply.type('image/png').send(await png(account.login, () => drawFace(account)));
  });

  app.get('/pictures/logo.png', async (_request, reply) => reply.type('image/png').send(await png('', drawLogo)));
};
