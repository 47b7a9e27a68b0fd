/*
 * The album calls of the family back end, for families who look and staff who manage. Staff calls
 * are built in layers: `photoCall` finds a photo inside `albumCall`, which finds the album inside
 * `staffCall`, which turns students away. A further set of calls is generated for each level an
 * album can have. All of them read and change the albums of the shared world. A handler says no in
 * two ways: it returns `refused`, or it throws a `Misunderstanding` for a request that makes no
 * sense.
 */
import { datetimeText } from '../../src/lib/dates';
import { type ApiResult, type Asked, type AskedBy, memberCall, Misunderstanding, refusal, success } from '../core/call';
import { type Album, type Level, levels, maySee, type Photo } from '../world/albums';
import { photoName, store } from '../world/habits';
import type { Member } from '../world/members';
import { allPupils, studentId } from '../world/roll';
import { same } from '../world/words';

type Request = AskedBy<Member>;

const root = '/api/app/school/album';
const refused = refusal(2);

/** Urls go out as the files are named, spaces and all. */
const urlOf = ({ origin }: Asked, photo: Photo, size: string) =>
  `${origin}/photos/${size}/${photo.id}/${photo.fileName}`;

const flag = (on: boolean) => (on ? 'Y' : 'N');

/**
 * What both kinds of row have in common. An album without a cover gets null, and one without a
 * creation date passes that missing value on.
 */
function facts(asked: Asked, album: Album) {
  return {
    common: {
      id: Number(album.id),
      name: album.name[asked.lang],
      download_status: flag(album.downloadable),
      publish_status: flag(album.published),
    },
    cover: album.cover ? urlOf(asked, album.cover, 'small') : null,
    created: album.created && datetimeText(album.created),
    count: album.photos.length,
  };
}

/**
 * Families and staff get the same facts under different names and types: 12 photos are the text
 * "12" in `total_num` here, and the number 12 in a staff row's `total_file`.
 */
function familyRow(asked: Asked, album: Album) {
  const { common, cover, created, count } = facts(asked, album);
  return { ...common, type: album.level.toUpperCase(), cover, create_time: created, total_num: String(count) };
}

function staffRow(asked: Asked, album: Album) {
  const { common, cover, created, count } = facts(asked, album);
  return { ...common, preview_image: cover, create_date: created, total_file: count };
}

/**
 * Puts `accessToken` in front of the form, so callers name only the fields after it. The check on
 * students comes before the handler, which can rely on it.
 */
const staffCall = (name: string, form: string, handle: (asked: Request) => ApiResult) =>
  memberCall(`${root}/${name}`, `accessToken ${form}`, (asked) => {
    if (asked.session.holder.account.kind === 'STUDENT') throw new Misunderstanding('a family has no staff view');
    return handle(asked);
  });

const albumAsked = ({ world, field }: Asked) => world.albums.find(({ id }) => id === field('album_id'));

/** A staff call that changes one album. */
const albumCall = (name: string, form: string, change: (album: Album, asked: Request) => ApiResult | void) =>
  staffCall(name, form, (asked) => {
    const album = albumAsked(asked);
    // A change that returns nothing has succeeded; a result that it returns goes out as it is,
    // such as the refusal of an unknown photo.
    return album ? (change(album, asked) ?? success()) : refused;
  });

const photoCall = (name: string, change: (album: Album, photo: Photo) => void) =>
  albumCall(name, 'album_id photo_id checksum', (album, { field }) => {
    // Searched in this album only: the id of a photo in another album is refused.
    const photo = album.photos.find(({ id }) => id === field('photo_id'));
    return photo ? change(album, photo) : refused;
  });

/**
 * The id of the year, grade, class or pupil that the albums belong to. Years, grades and classes
 * of past years count as known. The lists are functions so that only the one for this level is
 * built.
 */
function ownerAsked({ world, field }: Asked, level: Level): string {
  const known = {
    school: () => world.years.map(({ id }) => id),
    grade: () => world.years.flatMap(({ grades }) => grades.map(({ id }) => id)),
    class: () => world.years.flatMap(({ classes }) => classes.map(({ id }) => id)),
    student: () => allPupils(world).map(studentId),
  }[level]();
  const id = field(ownerField(level));
  if (!known.includes(id)) throw new Misunderstanding(`${ownerField(level)} is "${id}"`);
  return id;
}

/**
 * A school album belongs to a year, so `school` gives `year_id`, while `class` gives `class_id`.
 */
const ownerField = (level: Level) => `${level === 'school' ? 'year' : level}_id`;

/**
 * Throws on a flag other than Y or N, an empty one included. Callers evaluate this before they
 * touch an album, so a bad flag changes nothing.
 */
function settingsAsked({ field }: Asked) {
  const isOn = (name: string) => {
    if (!/^[YN]$/.test(field(name))) throw new Misunderstanding(`${name} is "${field(name)}"`);
    return field(name) === 'Y';
  };
  const title = field('title');
  return { name: same(title), downloadable: isOn('download_status'), published: isOn('publish_status') };
}

/**
 * For `class` these are `get_class_album_list`, `create_class_album` and `get_class_album_file`.
 */
const callsOfLevel = (level: Level) => [
  staffCall(`get_${level}_album_list`, `${ownerField(level)} checksum lang`, (asked) => {
    const owner = ownerAsked(asked, level);
    const albums = asked.world.albums.filter((album) => album.level === level && album.owner === owner);
    return success(albums.map((album) => staffRow(asked, album)));
  }),

  staffCall(
    `create_${level}_album`,
    `title ${level === 'school' ? '' : `${level}_id `}download_status publish_status checksum lang`,
    (asked) => {
      const { world } = asked;
      if (asked.field('title') === '') return refused;
      // The form for a new school album has no owner field; it goes to the current year.
      const owner = level === 'school' ? world.year.id : ownerAsked(asked, level);
      const album = {
        id: world.nextAlbumId(),
        level,
        owner,
        created: world.now(),
        photos: [],
        cover: undefined,
        ...settingsAsked(asked),
      };
      // New albums go to the front, and the lists keep the world's order, so the latest comes
      // first.
      store(world, () => world.albums.unshift(album));
      return success();
    },
  ),

  memberCall(`${root}/get_${level}_album_file`, 'accessToken album_id offset limit checksum', (asked) => {
    const { world, field, session } = asked;
    const album = albumAsked(asked);
    // An unknown album and one that the member may not see get the same answer. The level is
    // compared only afterwards.
    if (!album || !maySee(world, session.holder.account, album)) return refused;
    if (album.level !== level) throw new Misunderstanding(`the album's level is ${album.level}`);
    // An empty offset counts as 0 and an empty limit means up to the end. Offset 40 with limit 20
    // gives the photos from index 40 to 59.
    const offset = Number(field('offset'));
    const end = field('limit') === '' ? undefined : offset + Number(field('limit'));
    return success(
      album.photos.slice(offset, end).map((photo) => ({
        photo_id: photo.id,
        thumbnail: urlOf(asked, photo, 'small'),
        src_file: urlOf(asked, photo, 'medium'),
        origin_file: urlOf(asked, photo, 'large'),
        file_name: photo.title,
      })),
    );
  }),
];

export const calls = [
  memberCall(`${root}/get_album_list`, 'accessToken lang checksum', (asked) => {
    const { world, session } = asked;
    // Unpublished albums are left out for staff as well; they find them in the lists by level.
    const albums = world.albums.filter((album) => album.published && maySee(world, session.holder.account, album));
    return success(albums.map((album) => familyRow(asked, album)));
  }),

  ...levels.flatMap(callsOfLevel),

  albumCall('update_album', 'title download_status publish_status album_id checksum lang', (album, asked) =>
    asked.field('title') === '' ? refused : void Object.assign(album, settingsAsked(asked)),
  ),

  albumCall('delete_album', 'album_id checksum lang', (album, { world }) => {
    world.albums = world.albums.filter((other) => other !== album);
  }),

  albumCall('upload_photo', 'album_id title photo', (album, { world, field, files: [file] }) => {
    // Only the first file counts, and one without any bytes is treated as missing.
    if (!file?.bytes.length) throw new Misunderstanding('photo is no file');
    const title = world.habits.photoNames === 'made anew, or empty' ? '' : photoName(world, field('title'));
    // Photos draw their ids from the same source as albums.
    const photo = { id: world.nextAlbumId(), title, fileName: photoName(world, file.name), upload: file };
    store(world, () => {
      album.photos.push(photo);
      album.cover ??= photo;
    });
  }),

  photoCall('delete_photo', (album, photo) => {
    album.photos = album.photos.filter((other) => other !== photo);
    // Runs after the removal, so the deleted photo cannot be chosen again. When no photo is left,
    // the cover becomes undefined.
    if (album.cover === photo) album.cover = album.photos[0];
  }),

  photoCall('set_cover_image', (album, photo) => {
    album.cover = photo;
  }),
];
