import type { Slice, World } from '.';
import type { Account } from './accounts';
import { nextVersion } from './habits';

/** The photos by which the attendance system knows the members, by login name. A new one gets a new url. */
interface AttendancePhoto {
  bytes: Buffer;
  version: number;
}

declare module '.' {
  interface World {
    attendancePhotos: Map<string, AttendancePhoto>;
  }
}

export const slice: Slice<'attendancePhotos'> = { attendancePhotos: () => new Map() };

export const attendancePhoto = (world: World, login: string): AttendancePhoto | undefined =>
  world.attendancePhotos.get(login);

export function takeAttendancePhoto(world: World, { login }: Account, bytes: Buffer): void {
  const version = nextVersion(world, attendancePhoto(world, login));
  world.attendancePhotos.set(login, { bytes, version });
}

/** Where the photo is shown; nothing for those who have none yet. */
export function attendancePhotoUrl(world: World, { login }: Account, origin: string): string {
  const photo = attendancePhoto(world, login);
  return photo ? `${origin}/pictures/attendance/${login}-${photo.version}.png` : '';
}
