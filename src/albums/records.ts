import { read, type Read } from '../api';

/** Whom an album is for, from the widest circle to the narrowest. */
export const levels = ['school', 'grade', 'class', 'student'] as const;
export type Level = (typeof levels)[number];

export const isLevel = (text: string): text is Level => levels.includes(text as Level);

const albumFields = {
  id: read.required(read.id),
  name: read.text,
  download_status: read.text,
  publish_status: read.text,
};

export const familyAlbum = read.record({
  ...albumFields,
  type: read.text,
  cover: read.text,
  create_time: read.text,
  total_num: read.number,
});

export const staffAlbum = read.record({
  ...albumFields,
  preview_image: read.text,
  create_date: read.text,
  total_file: read.number,
});

/** An album as the list holds it, in either view. */
export type AlbumEntry = Read<typeof staffAlbum> & { album_type: string };

export const fromFamilyRow = (row: Read<typeof familyAlbum>, defaultCover: string): AlbumEntry => ({
  ...row,
  preview_image: row.cover || defaultCover,
  album_type: row.type.toLowerCase(),
  create_date: row.create_time || '2016-01-01 00:00:00',
  total_file: row.total_num,
});

export const fromStaffRow = (row: Read<typeof staffAlbum>, level: Level, defaultCover: string): AlbumEntry => ({
  ...row,
  preview_image: row.preview_image || defaultCover,
  album_type: level,
});

const albumPhoto = read.recordOrEmpty({
  photo_id: read.id,
  thumbnail: read.text,
  src_file: read.text,
  origin_file: read.text,
  file_name: read.text,
});
export type AlbumPhoto = Read<typeof albumPhoto>;

/** Unlike `read.list` it drops no row: marks are positions, and those behind it would move. */
export const albumPhotos = (value: unknown): AlbumPhoto[] => (Array.isArray(value) ? value.map(albumPhoto) : []);

/** What the create and the edit dialog hold. */
export interface AlbumForm {
  album_nameValue: string;
  switch_downloadOnOff: boolean;
  switch_publishOnOff: boolean;
}
