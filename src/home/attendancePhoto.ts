import { familyUpload, read } from '../api';
import { wait } from '../lib/wait';
import type { FormFile } from '../platform/formFile';
import { files } from '../platform/files';
import { photoPicker, type PickerResult } from '../platform/photoPicker';
import type { AppHandle } from '../shell';
import { checksum, familyHost } from '../shell';
import { showActionSheet, showAlert } from '../ui';
import { langPack } from './texts';
import { withScheme } from './withScheme';

/** A picker needs the sheet to be gone. */
const untilSheetIsGone = 1000;

/** Asks for a new photo, from the camera or the library, and hands its address over when there is one. */
export function choosePhoto(app: AppHandle, done: Chosen): void {
  const { pleaseChoose, takePhoto, chooseFromCameraroll, cancel } = langPack[app.state.language];
  const fromCamera = () =>
    app._checkMultiplePermissions('photoCamera', () => {
      void photoPicker
        .camera({ kind: 'photo', facing: 'front' })
        .then((answer) => take(app, 'photoCamera', answer, done));
    });
  const fromLibrary = () => {
    void photoPicker.library({ kind: 'photo' }).then((answer) => take(app, 'photoAlbum', answer, done));
  };
  showActionSheet({
    title: pleaseChoose,
    options: [takePhoto, chooseFromCameraroll, cancel],
    cancelIndex: 2,
    onChoose(index) {
      const open = [fromCamera, fromLibrary][index];
      if (open) void wait(untilSheetIsGone).then(open);
    },
  });
}

type Chosen = (photoUri: string) => void;

async function take(
  app: AppHandle,
  source: 'photoCamera' | 'photoAlbum',
  answer: PickerResult,
  done: Chosen,
): Promise<void> {
  await app.mergeAsync({ isRefreshing: false });
  if (answer.didCancel) return;
  if (answer.error !== undefined) {
    const { message, noMediaPermission, iGotIt } = langPack[app.state.language];
    return showAlert({ title: message, message: noMediaPermission, buttons: [{ text: iGotIt }] });
  }
  const uri = answer.assets?.[0]?.uri;
  if (app._validateAlbumPath(source, answer) === true && uri) done(withScheme(uri));
}

/** Sends the photo to the attendance system, says how it went, and lets the app read the member again. */
export async function uploadPhoto(app: AppHandle, photo: FormFile): Promise<void> {
  const { state } = app;
  const answer = await familyUpload(
    `${familyHost(state)}/api/app/user/upload_attend_img`,
    [['accessToken', state.asyncStorage.access_token], checksum, ['photo', photo]],
    read.unchecked,
    { accept: [1, 1400] },
  );
  await files.remove(photo.uri).catch(() => undefined);
  await app.mergeAsync({ isRefreshing: false });

  const { message, uploadSuccess, uploadFailure, iGotIt } = langPack[app.state.language];
  const readMember = () => app.state.references.Router?._checkUser(app.state.asyncStorage.access_token);
  showAlert({
    title: message,
    message: answer.ok ? uploadSuccess : uploadFailure,
    buttons: [{ text: iGotIt, ...(answer.ok && { onPress: readMember }) }],
    dismissable: true,
  });
}
