import { readFileSync } from 'node:fs';
import { join } from 'node:path';

const kite = readFileSync(join(__dirname, '../../school/sites/shelf/kite.jpg'));

/** A photo with a mark behind the picture, where no program looks. */
export const photoWith = (mark: string): Buffer => Buffer.concat([kite, Buffer.from(mark)]);

export const markIn = (photo: Buffer): string => photo.subarray(kite.length).toString();
