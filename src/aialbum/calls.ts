import {
  type ApiResponse,
  dataOr,
  familyRequest,
  type Field,
  logResponse,
  type PagedRows,
  read,
  type Reader,
  signedUploadGrant,
  type UploadFileMeta,
} from '../api';
import { rnLog } from '../platform/log';
import { settings } from '../platform/settings';
import { checksum, type RootState } from '../shell';
import { type AIAlbum, type AIFaceInitStatus, type AIPhoto, album, photo, type Pose, referencePhotos } from './records';

/** The AI album service as one child's screens reach it. The token is the platform's, and names the child. */
export interface AlbumService {
  url: string;
  token: string;
  deviceId: string;
}

export const serviceOf = ({ aiUrl, region, deviceId }: RootState, token: string): AlbumService => ({
  url: aiUrl[region],
  token,
  deviceId,
});

const AiAlbumRequest = <Data>(service: AlbumService, call: string, fields: Field[], reader: Reader<Data>) =>
  familyRequest(
    `${service.url}/app/${call}`,
    [['access_token', service.token], ['device_id', service.deviceId], ...fields],
    reader,
  );

/** A call that only succeeds or doesn't. */
async function send(service: AlbumService, call: string, field: Field, tag?: string): Promise<ApiResponse<unknown>> {
  const response = await AiAlbumRequest(service, call, [field], read.anything);
  if (tag) logResponse(tag, response);
  return response;
}

/** One request brings a whole list. */
const paging = (offset: number): Field[] => [['limit', 9999], ['offset', offset], checksum];

// Consent and faces. What is read is nothing without a response.

export async function getConsent(service: AlbumService): Promise<boolean | undefined> {
  const response = await AiAlbumRequest(
    service,
    'get_consent',
    [],
    read.list(read.record({ consent_type: read.text })),
  );
  const rows = dataOr(response, []);
  return rows && rows[0]?.consent_type === '1';
}

export const setConsent = (service: AlbumService, consentType: 0 | 1) =>
  send(service, 'set_consent', ['consent_type', consentType], '_fetchSetConsent');

export async function getFaces(service: AlbumService) {
  return dataOr(await AiAlbumRequest(service, 'get_face', [], referencePhotos), []);
}

/** Whether the service lists no face at all: `getFaces` says so of an unfinished set as well, and of a refusal. */
export async function hasNoFaces(service: AlbumService): Promise<boolean> {
  const response = await AiAlbumRequest(service, 'get_face', [], read.requiredList(read.anything));
  return response.ok && response.data.length === 0;
}

/** Without an id it removes all of the child's reference photos. */
export const removeFaces = (service: AlbumService, tag: string) =>
  send(service, 'remove_face', ['reference_photo_id', ''], tag);

export async function getFaceStatus(service: AlbumService): Promise<AIFaceInitStatus | undefined> {
  const reader = read.recordOrEmpty({ status: read.oneOf(['valid', 'process', 'reject'], 'unknown') });
  const response = await AiAlbumRequest(service, 'get_user_init_face_status', [checksum], reader);
  if (response.ok) return response.data.status;
  if (response.reason !== 'refused') return undefined;
  return response.result === 2 ? 'none' : 'unknown';
}

export interface FaceUpload {
  position: Pose;
  type: 'addition' | 'foundation';
}

export async function grantFaceUpload(service: AlbumService, meta: UploadFileMeta, { position, type }: FaceUpload) {
  const fields: Field[] = [
    ['meta[name]', meta.name],
    ['meta[size]', meta.size],
    ['meta[type]', meta.type],
    ['meta[last_modified]', meta.moment.getTime()],
    ['controller', 'photo'],
    ['width', ''],
    ['height', ''],
    ['reference_photo_type', type],
    ['reference_photo_position', position],
  ];
  const response = await AiAlbumRequest(service, 'token_reference_photo', fields, signedUploadGrant);
  rnLog('_fetchUploadFace', { result: response.result });
  return response;
}

// Albums and photos

export async function getAlbums(
  service: AlbumService,
  albumType: AIAlbum['albumType'],
): Promise<ApiResponse<AIAlbum[]>> {
  const call = albumType === 'class' ? 'get_class_album_list' : 'get_list';
  const response = await AiAlbumRequest(service, call, paging(0), read.paged(album));
  return response.ok ? { ...response, data: response.data.rows.map((row) => ({ ...row, albumType })) } : response;
}

const photoLists = {
  class: { call: 'get_class_photo_list', tag: '_fetchGetClassPhotolist' },
  personal: { call: 'get_photo_list', tag: '_fetchGetPhotolist' },
  magic: { call: 'get_magic_photo_list', tag: '_fetchGetMagicPhotolist' },
};

/** The "magic" list holds the photos of a class album in which the child was found. */
export async function getPhotos(
  service: AlbumService,
  list: keyof typeof photoLists,
  displayId: string,
  offset = 0,
): Promise<ApiResponse<PagedRows<AIPhoto>>> {
  const { call, tag } = photoLists[list];
  const fields: Field[] = [['album_display_id', displayId], ...paging(offset)];
  const response = await AiAlbumRequest(service, call, fields, read.paged(photo));
  // The rows hold signed urls.
  rnLog(tag, { result: response.result, rows: response.ok ? response.data.rows.length : 0 });
  return response;
}

const loadBookmarks = (service: AlbumService) => AiAlbumRequest(service, 'get_bookmark', [], read.list(photo));

/** Nothing without a response. */
export async function getBookmarks(service: AlbumService): Promise<AIPhoto[] | undefined> {
  return dataOr(await loadBookmarks(service), []);
}

/** Undefined where the service doesn't say, be it by a refusal. */
export async function hasBookmark(service: AlbumService, { id }: AIPhoto): Promise<boolean | undefined> {
  const response = await loadBookmarks(service);
  return response.ok ? response.data.some((one) => one.id === id) : undefined;
}

export const setBookmark = (service: AlbumService, { id }: AIPhoto, tag?: string) =>
  send(service, 'set_bookmark', ['photo_id', id], tag);

export const deleteBookmark = (service: AlbumService, { id }: AIPhoto) =>
  send(service, 'delete_bookmark', ['photo_id', id], '_fetchDeleteBookmark');

export type NameTagMode = 'add' | 'remove';

export const setNameTag = (service: AlbumService, mode: NameTagMode, { id }: AIPhoto) =>
  send(service, mode === 'add' ? 'add_student_name_tag' : 'delete_student_name_tag', ['photo_id', id]);

export const pingFaceService = (): void => void familyRequest(settings.facePingAddress, [], read.anything);
