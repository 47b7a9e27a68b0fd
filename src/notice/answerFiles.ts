import { system } from '../platform/system';
import { downloadToOpen } from '../viewers';
import { localName, needsDownload } from './files/localCopy';
import { type Taken, takeFromLibrary, takeWithCamera } from './files/takeMedia';
import { deleteFile, pretendUpload, type SentFile, uploadFile } from './files/uploadFile';
import type { PageAccess } from './pageState';
import { askToDelete, chooseSource } from './prompts';
import type { AnswerFile, NoticeAttachment } from './records';
import { answerAt, type AnswerPlace, replyOf } from './reply/answerChain';
import { addFile, mostFiles, removeFile, restored } from './reply/files';

const filesAt = (page: PageAccess, place: AnswerPlace) => answerAt(page.state.contentData, place)?.file_list ?? [];

/** An answer in photos that has none is no answer. */
function withdraw(page: PageAccess, place: AnswerPlace): void {
  if (filesAt(page, place).length === 0) page._setAnswer(place, true);
}

/** Brings back the reply before the answer was chosen. */
function undo(page: PageAccess): void {
  const { contentDataBackup, contentData } = page.state;
  page.change(replyOf(restored(contentDataBackup, contentData)));
}

/** Asks where a photo comes from, as long as there is room for one more. */
export function chooseFile(page: PageAccess, place: AnswerPlace): void {
  if (filesAt(page, place).length >= mostFiles) return;
  chooseSource(page.app.state.language, {
    camera: () => void photoFromCamera(page, place),
    library: () => void photoFromLibrary(page, place),
    none: () => withdraw(page, place),
  });
}

export const photoFromCamera = async (page: PageAccess, place: AnswerPlace): Promise<void> =>
  answerWith(page, place, await takeWithCamera(page.app, 'photo'), withdraw);

export const photoFromLibrary = async (page: PageAccess, place: AnswerPlace): Promise<void> =>
  answerWith(page, place, await takeFromLibrary('photo'), withdraw);

export const videoFromCamera = async (page: PageAccess, place: AnswerPlace): Promise<void> =>
  answerWith(page, place, await takeWithCamera(page.app, 'video'), undo);

/** An iPhone has a picker of its own for videos; on Android the app's video library hands one over. */
export function videoFromLibrary(page: PageAccess, place: AnswerPlace): void {
  page.app._checkMultiplePermissions('videoLibrary', () => {
    if (system.os === 'ios') {
      return void takeFromLibrary('video').then((taken) => answerWith(page, place, taken ?? 'withdrawn', undo));
    }
    page.app.state.navigator?.navigate('VideoLibrary', {
      fullscreen: false,
      parent: page,
      selectedPhotos: 0,
      mode: 'photo',
      activeQuestionId: place.question,
      activeAnswerId: place.answer,
    });
  });
}

function answerWith(page: PageAccess, place: AnswerPlace, taken: Taken, giveUp: typeof withdraw): void {
  if (page.closed || !taken) return;
  if (taken === 'withdrawn') return giveUp(page, place);
  void sendFile(page, place.answer, taken.address, (file) =>
    page.change(addFile(page.state.contentData, place, file, file.size)),
  );
}

/** Sends a file for an answer, whatever the member does meanwhile. Where that fails the answer has none. */
export async function sendFile(
  page: PageAccess,
  answer: AnswerPlace['answer'],
  address: string,
  done: (file: SentFile) => void,
): Promise<void> {
  const preview = page.opened.type === 'view';
  const file = await (preview ? pretendUpload(address) : uploadFile(page.app, answer, address));
  if (page.closed) return;
  if (file) return done(file);
  const question = page.state.contentData.find((one) => one.answer.some(({ id }) => id === answer));
  if (question) withdraw(page, { question: question.id, answer });
}

/** Deletes a file at the school, once the member has confirmed it. */
export function dropFile(page: PageAccess, place: AnswerPlace, file: AnswerFile): void {
  askToDelete(page.app.state.language, async () => {
    const deleted = await deleteFile(page.app, place.answer, file);
    if (deleted && !page.closed) page.change(removeFile(page.state.contentData, place, file.file));
  });
}

/** Brings a file of the notice to the phone, where the system's viewers need that, and hands its address over. */
export async function fetchFile(
  page: PageAccess,
  file: NoticeAttachment,
  open: (address: string) => void,
): Promise<void> {
  if (!needsDownload(file, system.os)) return open(file.file);
  if (page.state.isDownloading) return;
  page.change({ isDownloading: true, downloadPercentage: 0 });
  const name = localName(page.opened.noticeId, file, system.os);
  const address = await downloadToOpen(file.file, name, (downloadPercentage) => page.change({ downloadPercentage }));
  if (!page.closed) page.change({ isDownloading: false }, () => open(address));
}
