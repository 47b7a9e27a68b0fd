/*
 * Serves the photo that belongs to a leave request. A photo without bytes gets a drawn note, which
 * is turned from SVG into JPEG when it is first asked for and then kept on the leave request in
 * the world, so later requests need not draw it again.
 */
import sharp from 'sharp';
import type { Site } from '../server';

/**
 * Bars in place of written lines, 48 apart: the first is at y 250, the fifth at 250 + 4 * 48 =
 * 442.
 */
const lines = [520, 580, 460, 560, 300].map(
  (width, row) => `<rect x="190" y="${250 + row * 48}" width="${width}" height="12" rx="6" fill="#c5c9d2"/>`,
);

/** A doctor's note on a table. It has no letters, so that it needs no font. */
const doctorsNote = `<svg xmlns="http://www.w3.org/2000/svg" width="960" height="720">
  <rect width="960" height="720" fill="#c9a67c"/>
  <g transform="rotate(-2 480 360)">
    <rect x="130" y="50" width="700" height="620" rx="8" fill="#fdfcf8"/>
    <path d="M218 96h32v28h28v32h-28v28h-32v-28h-28v-32h28z" fill="#2e9d74"/>
    <rect x="310" y="110" width="340" height="24" rx="8" fill="#4b5565"/>
    <rect x="310" y="152" width="220" height="12" rx="6" fill="#9aa1ad"/>
    <path d="M190 212h580" stroke="#2e9d74" stroke-width="4"/>${lines.join('')}
    <path d="M200 590q30-80 50-20t40-10 40 0 70-20" fill="none" stroke="#27459a" stroke-width="5"/>
    <g fill="none" stroke="#c8372d" stroke-width="5"><circle cx="680" cy="560" r="62"/><circle cx="680" cy="560" r="46"/></g>
  </g>
</svg>`;

/** The supporting documents of the leave requests. */
export const site: Site = (app, { world }) => {
  // Only the id chooses the photo, compared as text because url parameters are strings; the name
  // is not looked at.
  app.get<{ Params: { id: string } }>('/pictures/leave/:id/:name', async (request, reply) => {
    const photo = world.leaveRequests.find(({ id }) => String(id) === request.params.id)?.photo;
    if (!photo) return reply.callNotFound();
    // Bytes that are already there are sent untouched. The drawn note is a JPEG, so a photo
    // without bytes has to carry the JPEG type, which the reply announces.
    photo.bytes ??= await sharp(Buffer.from(doctorsNote)).jpeg().toBuffer();
    return reply.type(photo.type).send(photo.bytes);
  });
};
