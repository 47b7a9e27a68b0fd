import type { Id, UploadedFile } from '../api';
import type { MediaKind } from '../platform/photoPicker';

/** `VideoLibrary` and `PhotoLibrary`. */
export interface MediaPickerParams {
  /** The screen that opened the picker and gets the files. */
  parent: object;
  /** For the notice page: the answer that the file belongs to. */
  activeQuestionId?: Id;
  activeAnswerId?: Id;
  /** For any other opener of the photo picker. */
  callback?: (uris: string[]) => void;
  /** How many cells are chosen; the picker keeps it up to date for its header. */
  selectedPhotos: number;
  /** Only false shows the video picker's header. */
  fullscreen?: boolean;
  mode?: string;
}

interface ChatRoom {
  setState(change: { mediaMode: MediaKind; tempUploadedFileUrl: string[] }, done: () => void): void;
}

interface NoticePage {
  _uploadFile(answer: Id, uri: string, done: (file: UploadedFile, size: number) => void): void;
  _setFile(mode: 'select', question: Id, answer: Id, file: UploadedFile, size: number): void;
}

interface Picker {
  kind: MediaKind;
  params: MediaPickerParams;
  navigation: { goBack(): void };
}

/** Hands picked files to the screen of the route `opener`, and closes the picker. `toOther` serves unknown openers. */
export function handBack(
  { kind, params, navigation }: Picker,
  opener: string,
  uris: string[],
  toOther: () => void,
): void {
  const { parent, activeQuestionId = '', activeAnswerId = '' } = params;
  if (opener === 'GroupChatRoom') {
    // Without their kind the room would neither show the files nor send them as media.
    return (parent as ChatRoom).setState({ mediaMode: kind, tempUploadedFileUrl: uris }, () => navigation.goBack());
  }
  if (opener === 'NewNoticeContent') {
    const page = parent as NoticePage;
    page._uploadFile(activeAnswerId, uris[0] ?? '', (file, size) =>
      page._setFile('select', activeQuestionId, activeAnswerId, file, size),
    );
  } else {
    toOther();
  }
  navigation.goBack();
}
