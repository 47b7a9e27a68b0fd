/*
 * Serves a login's attendance photo as a PNG, or not-found without one; the url's version is
 * matched but not read.
 */
import type { Site } from '../server';
import { attendancePhoto } from '../world/attendancePhotos';

export const site: Site = (app, { world }) => {
  app.get<{ Params: { login: string } }>('/pictures/attendance/:login-:version.png', (request, reply) => {
    const photo = attendancePhoto(world, request.params.login);
    return photo ? reply.type('image/png').send(photo.bytes) : reply.callNotFound();
  });
};
