import sharp from 'sharp';
import type { Site } from '../server';

const style = '!small';

/** As the object storage does, the school serves a reduced copy of any picture under its url with "!small". */
export const site: Site = (app) => {
  const reduced = new Map<string, Promise<Buffer>>();
  app.addHook('onRequest', async (request, reply) => {
    if (!request.url.endsWith(style)) return;
    const url = request.url.slice(0, -style.length);
    const original = await app.inject({ url });
    if (original.statusCode !== 200) return reply.code(404).send();
    const picture =
      reduced.get(url) ?? sharp(original.rawPayload).resize(320, 320, { fit: 'inside' }).webp().toBuffer();
    reduced.set(url, picture);
    return reply.type('image/webp').send(await picture);
  });
};
