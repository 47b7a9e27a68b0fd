import type { World } from '.';
import type { Account } from './accounts';

/** The photos by which the attendance system knows the members, by login name. A new one gets a new address. */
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
export function attendancePhotoAddress(world: World, { login }: Account, address: string): string {
  const photo = attendancePhoto(world, login);
  return photo ? `${address}/pictures/attendance/${login}-${photo.version}.png` : '';
}
