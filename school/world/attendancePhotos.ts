import type { World } from '.';
import type { Account } from './accounts';

/** The photos by which the attendance system knows the members, by login name. A new one gets a new url. */
interface AttendancePhoto {
  bytes: Buffer;
  version: number;
}

const photos = new WeakMap<World, Map<string, AttendancePhoto>>();

export const attendancePhoto = (world: World, login: string): AttendancePhoto | undefined =>
  photos.get(world)?.get(login);

export function takeAttendancePhoto(world: World, { login }: Account, bytes: Buffer): void {
  const version = (attendancePhoto(world, login)?.version ?? 0) + 1;
  photos.set(world, new Map(photos.get(world)).set(login, { bytes, version }));
}

/** Where the photo is shown; nothing for those who have none yet. */
export function attendancePhotoUrl(world: World, { login }: Account, origin: string): string {
  const photo = attendancePhoto(world, login);
  return photo ? `${origin}/pictures/attendance/${login}-${photo.version}.png` : '';
}
