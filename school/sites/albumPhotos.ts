/*
 * Serves the photos of the albums as JPEG pictures and a logo as PNG. An uploaded photo is sent
 * with its own bytes; for any other, the id picks a scene, which is drawn as SVG, converted by
 * sharp and kept in a map for later requests.
 */
import sharp from 'sharp';
import type { Site } from '../server';
import { drawLogo } from './faces';

/**
 * Also the list of permitted sizes: a name that is missing here gets no picture.
 */
const widths: Record<string, number> = { small: 200, medium: 800, large: 1600 };

const skies = ['#8fd0f5', '#ffd9a8', '#c9c2f5', '#b8ead9'];
const colours = ['#e8505b', '#f9a826', '#4a8fe0', '#9b6bd6', '#2fb38a'];
/**
 * 4 skies times 5 colours make 20. As 4 and 5 have no common factor, the numbers 0 to 19 pair
 * every sky with every first colour exactly once.
 */
const scenes = skies.length * colours.length;

/** Children with balloons on a meadow; each number gives another sky, other colours and another crowd. */
function drawScene(number: number, width: number): string {
  // Two to four children: number 7 gives 2 + 1 = 3, placed at 100, 200 and 300 of the 400 units
  // across.
  const count = 2 + (number % 3);
  const children = Array.from({ length: count }, (_, index) => {
    // Step 0 colours the clothes and step 1 the balloon, so the two always differ.
    const colour = (step: number) => colours[(number + index * 2 + step) % colours.length];
    const lift = 100 + ((number + index) % 3) * 18;
    return `<g transform="translate(${(400 * (index + 1)) / (count + 1)} ${215 + (index % 2) * 14})">
      <path d="M14-4L26 ${-lift}" stroke="#6b4a35"/><ellipse cx="26" cy="${-lift}" rx="17" ry="21" fill="${colour(1)}"/>
      <path d="M-7 28v22M7 28v22" stroke="#4a3b33" stroke-width="7" stroke-linecap="round"/>
      <rect x="-16" y="-14" width="32" height="46" rx="13" fill="${colour(0)}"/>
      <circle cy="-32" r="19" fill="#f6cfa8"/><path d="M-19-33a19 19 0 0 1 38 0q-19-13-38 0z" fill="#3a2e2a"/>
      <path d="M-7-30v1M7-30v1M-6-23q6 5 12 0" stroke="#3a2e2a" stroke-width="2.4" stroke-linecap="round" fill="none"/></g>`;
  });
  // The height is three quarters of the width, which fits the 400 by 300 viewBox without a margin.
  return `<svg xmlns="http://www.w3.org/2000/svg" width="${width}" height="${width * 0.75}" viewBox="0 0 400 300">
    <rect width="400" height="300" fill="${skies[number % skies.length]}"/>
    <circle cx="${50 + (number % 5) * 75}" cy="46" r="24" fill="#ffe27a"/>
    <path d="M0 200q110-60 220-14t180-24v138H0z" fill="#b9dc8c"/><path d="M0 245q200-50 400-8v63H0z" fill="#8cc563"/>
    ${children.join('')}</svg>`;
}

/** Shared by all schools of a process: a thousand photos show twenty scenes. */
const drawn = new Map<string, Promise<Buffer>>();

function scene(number: number, width: number): Promise<Buffer> {
  const key = `${number}/${width}`;
  const picture =
    drawn.get(key) ??
    sharp(Buffer.from(drawScene(number, width)))
      .jpeg()
      .toBuffer();
  // The promise is stored, not the finished picture, so requests that come while a scene is still
  // being drawn share that work.
  drawn.set(key, picture);
  return picture;
}

/** The drawn photo of that id in one of the three sizes; nothing for another size. */
export function drawnPhoto(id: string, size: string): Promise<Buffer> | undefined {
  const width = widths[size];
  // Adding the ten-thousands sets apart ids that end alike: 10001 gives 10002 % 20 = 2 and 20001
  // gives 20003 % 20 = 3, where the ids alone would both give 1.
  return width ? scene((Number(id) + Math.floor(Number(id) / 10_000)) % scenes, width) : undefined;
}

/** The albums' photos in three sizes, and the cover of an album that has none. */
export const site: Site = (app, { world }) => {
  app.get<{ Params: { size: string; id: string; name: string } }>('/photos/:size/:id/:name', async (request, reply) => {
    const { size, id, name } = request.params;
    const photo = world.albums.flatMap(({ photos }) => photos).find((one) => one.id === id);
    // The size is checked here, before drawnPhoto is called, which would return nothing for an
    // unknown one.
    if (!photo || photo.lost || !widths[size] || name !== photo.fileName) return reply.callNotFound();
    // An upload is sent as it is, whichever size was asked for.
    if (photo.upload) return reply.type(photo.upload.type).send(photo.upload.bytes);
    return reply.type('image/jpeg').send(await drawnPhoto(id, size));
  });

  app.get('/family/hk/assets/images/logo_s.png', async (_request, reply) =>
    reply.type('image/png').send(await sharp(Buffer.from(drawLogo())).png().toBuffer()),
  );
};
