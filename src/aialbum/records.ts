import { type Read, read, type Reader } from '../api';

const signed = read.recordOrEmpty({ sign_url: read.text });

export const album = read.record({
  display_id: read.required(read.text),
  name: read.text,
  image: read.text,
  share_to_school: read.text,
  share_to_person: read.text,
  ai_album_toggle: read.text,
  is_download: read.text,
});
export type AIAlbum = Read<typeof album> & { albumType: 'class' | 'personal' };

/** A class album that the service searches for the child's face. */
export const isWandAlbum = ({ albumType, share_to_school, share_to_person, ai_album_toggle }: AIAlbum): boolean =>
  albumType === 'class' && share_to_school === '1' && share_to_person === '0' && ai_album_toggle === '1';

export const photo = read.record({
  /** What the calls send as `photo_id`. The row's own `photo_id` is another number. */
  id: read.required(read.text),
  display_id: read.text,
  name: read.text,
  /** The picture in full, medium and small size. */
  file: read.text,
  signed_url: signed,
  thumbnail: signed,
  is_download: read.nullable(read.text),
  /** The parent's word on whether the child is in it: null for none yet, "1" for yes, anything else for no. */
  ai_process_status: read.nullable(read.text),
});

/** In the analysis results `type` is "odd" for a photo of the child and "even" for another one. */
export type AIPhoto = Read<typeof photo> & { type?: 'odd' | 'even' };

/** In the order in which they are taken and sent. */
export const poses = ['front', 'left', 'right'] as const;
export type Pose = (typeof poses)[number];

const referencePhoto = read.record({ reference_photo_position: read.text, photo_id: read.id, signed_url: signed });
export type AIReferencePhoto = Read<typeof referencePhoto>;

/** One photo for each pose, or none at all. Of two for one pose the later counts. */
export const referencePhotos: Reader<AIReferencePhoto[]> = (value) => {
  const rows = read.list(referencePhoto)(value);
  const found = poses.flatMap((pose) => rows.findLast((row) => row.reference_photo_position === pose) ?? []);
  return found.length === poses.length ? found : [];
};

/** What became of the child's foundation photo: "none" is on record, or the service said something "unknown". */
export type AIFaceInitStatus = 'valid' | 'process' | 'reject' | 'none' | 'unknown';
