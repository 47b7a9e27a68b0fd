import { extensionOf } from '../lib/extensionOf';
import { Image } from '../platform/image';
import { filePictures, type Picture } from './pictures';

const kinds: [Picture, string[]][] = [
  [filePictures.image, ['jpg', 'jpeg', 'png']],
  [filePictures.document, ['doc', 'docx']],
  [filePictures.sheet, ['xls', 'xlsx']],
  [filePictures.slides, ['ppt', 'pptx']],
  [filePictures.pdf, ['pdf']],
  [filePictures.video, ['mp4', 'mov']],
  [filePictures.sound, ['mp3']],
];

/** What kind of file a name stands for; nothing for a kind without a picture. */
export function FilePicture({ name, size = 28 }: { name: string; size?: number }) {
  const picture = kinds.find(([, extensions]) => extensions.includes(extensionOf(name)))?.[0];
  return picture === undefined ? null : (
    <Image source={picture} contentFit="contain" alt="" style={{ width: size, height: size }} />
  );
}
