import { read, signedUpload } from '../../api';
import { extensionOf } from '../../lib/extensionOf';
import { wait } from '../../lib/wait';
import { uriOf } from '../../platform/files';
import { videoCompressor } from '../../platform/videoCompressor';
import type { Client } from '../../shell';
import { showToast } from '../../ui';
import { getFileGrant } from '../calls';
import type { Draft } from './draft';
import type { Room } from './state';
import { latestRoom } from './unsent';

const contentTypes: Record<string, string> = {
  'photo png': 'image/png',
  'photo jpg': 'image/jpeg',
  'photo jpeg': 'image/jpeg',
  'video mp4': 'video/mp4',
  'audio mp4': 'video/mp4',
};

/** As the back end knows them: a voice goes as a video, and anything unknown as the bare "jpeg". */
const contentTypeOf = (mediaMode: Draft['mediaMode'], file: string): string =>
  contentTypes[`${mediaMode} ${extensionOf(file)}`] ?? 'jpeg';

/** Shows a share from 0 to 1 in whole percent, and never goes back. */
function showProgress(room: Room, field: 'compressPercentage' | 'uploadPercentage', share: number): void {
  const percent = Math.floor(share * 100);
  const now = latestRoom(room);
  if (percent > now.state[field]) now.update({ [field]: percent });
}

/** Returns the file to upload, which also takes the place of the waiting one: the compressed video, or else the original. */
export async function _compressVideo(room: Room, picked: string): Promise<string> {
  latestRoom(room).update({ isCompressing: true, compressPercentage: 0 });
  showToast({ kind: 'info', text: room.texts.isCompressing });
  await wait(250);
  const onProgress = (share: number) => showProgress(room, 'compressPercentage', share);
  const video = (await videoCompressor.compress(picked, onProgress)) ?? picked;
  latestRoom(room).update({ isCompressing: false, compressPercentage: 0, tempUploadedFileUrl: [video] });
  return video;
}

/** Uploads the files one after the other and returns their urls; null as soon as one fails. */
export async function _fileUpload(room: Room, client: Client, draft: Draft): Promise<string[] | null> {
  if (client.isCurrent()) showToast({ kind: 'info', text: room.texts.isUploading });
  const urls: string[] = [];
  for (const [index, file] of draft.files.entries()) {
    const report = (share: number) => showProgress(room, 'uploadPercentage', (index + share) / draft.files.length);
    const response = await signedUpload(
      uriOf(file),
      (meta) => getFileGrant(client, room.topic, meta),
      read.required(read.text),
      {
        type: contentTypeOf(draft.mediaMode, file),
        onProgress: ({ loaded, total }) => total > 0 && report(loaded / total),
      },
    );
    if (!response.ok) return null;
    urls.push(response.data.stored);
    report(1);
  }
  return urls;
}
