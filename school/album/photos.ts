import { type ApiResult, Misunderstanding, page, refusal, success } from '../core/call';
import type { World } from '../world';
import { type AiAlbum, type AiChild, type AiPhoto, findAiPhoto } from '../world/aiAlbums';
import { type AskedForChild, childCall } from './childCall';

const refused = refusal(2);

const urlOf = (origin: string, { id, fileName }: AiPhoto, size: string) =>
  `${origin}/ai-photos/${size}/${id}/${fileName}?signature=sample`;

const downloadFlag = ({ readOnly }: AiAlbum) => (readOnly ? 'N' : 'Y');

/** The parent's word holds over the sample data's. */
const showsChild = ({ child, login }: AskedForChild, photo: AiPhoto) =>
  child.nameTags.get(photo.id) ?? photo.shows.includes(login);

const photosOf = (asked: AskedForChild, { kind, photos }: AiAlbum) =>
  kind === 'personal' ? photos.filter((photo) => showsChild(asked, photo)) : photos;

function albumRow(asked: AskedForChild, album: AiAlbum) {
  const [cover] = photosOf(asked, album);
  return {
    display_id: album.displayId,
    name: album.name,
    image: cover ? urlOf(asked.origin, cover, 'medium') : '',
    share_to_school: album.kind === 'personal' ? '0' : '1',
    share_to_person: album.kind === 'personal' ? '1' : '0',
    ai_album_toggle: album.kind === 'wand' ? '1' : '0',
    is_download: downloadFlag(album),
  };
}

function photoRow({ origin, child }: AskedForChild, photo: AiPhoto) {
  const tag = child.nameTags.get(photo.id);
  return {
    id: photo.id,
    // Not the id by which the calls know a photo.
    photo_id: `9${photo.id}`,
    display_id: `P${photo.id}`,
    name: photo.fileName,
    file: urlOf(origin, photo, 'large'),
    signed_url: { sign_url: urlOf(origin, photo, 'medium') },
    thumbnail: { sign_url: urlOf(origin, photo, 'small') },
    ai_process_status: tag === undefined ? null : String(Number(tag)),
  };
}

const albumList = (name: string, personal: boolean) =>
  childCall(name, 'limit offset checksum', (asked) => {
    const albums = asked.world.aiAlbums.filter(({ kind }) => (kind === 'personal') === personal);
    const rows = albums.map((album) => albumRow(asked, album));
    return success(page(rows, asked));
  });

const photoList = (name: string, kinds: AiAlbum['kind'][], choose = photosOf) =>
  childCall(name, 'album_display_id limit offset checksum', (asked) => {
    const album = asked.world.aiAlbums.find(({ displayId }) => displayId === asked.field('album_display_id'));
    if (!album) return refused;
    if (!kinds.includes(album.kind)) throw new Misunderstanding(`the album is a ${album.kind} one`);
    const rows = choose(asked, album).map((photo) => photoRow(asked, photo));
    return success(page(rows, asked));
  });

const photoCall = (name: string, change: (child: AiChild, id: string, world: World) => ApiResult | void) =>
  childCall(name, 'photo_id', ({ world, child, field }) => {
    if (!findAiPhoto(world, field('photo_id'))) throw new Misunderstanding(`no photo has the id ${field('photo_id')}`);
    return change(child, field('photo_id'), world) ?? success();
  });

export const calls = [
  albumList('get_class_album_list', false),
  albumList('get_list', true),

  photoList('get_class_photo_list', ['wand', 'plain']),
  photoList('get_photo_list', ['personal']),
  photoList('get_magic_photo_list', ['wand'], (asked, { photos }) =>
    asked.child.faces.length === 0 ? [] : photos.filter((photo) => showsChild(asked, photo)),
  ),

  childCall('get_bookmark', '', (asked) =>
    success(
      asked.child.bookmarks
        .flatMap((id) => findAiPhoto(asked.world, id) ?? [])
        .map(({ album, photo }) => ({ ...photoRow(asked, photo), is_download: downloadFlag(album) })),
    ),
  ),
  photoCall('set_bookmark', ({ bookmarks }, id, { habits }) => {
    if (bookmarks.includes(id)) return habits.repetition === 'refused' ? refused : success();
    bookmarks.push(id);
    return success();
  }),
  photoCall('delete_bookmark', (child, id) => {
    child.bookmarks = child.bookmarks.filter((other) => other !== id);
  }),

  photoCall('add_student_name_tag', ({ nameTags }, id) => void nameTags.set(id, true)),
  photoCall('delete_student_name_tag', ({ nameTags }, id) => void nameTags.set(id, false)),
];
