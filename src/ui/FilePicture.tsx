import { extensionOf } from '../lib/extensionOf';
import { Image } from '../platform/image';
import { Glyph, type GlyphName } from './Glyph';
import { filePictures, type Picture } from './pictures';

const kinds: [Picture, GlyphName, string[]][] = [
  [filePictures.image, 'image-outline', ['jpg', 'jpeg', 'png']],
  [filePictures.document, 'document-text-outline', ['doc', 'docx']],
  [filePictures.sheet, 'grid-outline', ['xls', 'xlsx']],
  [filePictures.slides, 'easel-outline', ['ppt', 'pptx']],
  [filePictures.pdf, 'reader-outline', ['pdf']],
  [filePictures.video, 'videocam-outline', ['mp4', 'mov']],
  [filePictures.sound, 'musical-notes-outline', ['mp3']],
];

interface FilePictureProps {
  name: string;
  size?: number;
  /** Makes it a glyph of this colour. */
  color?: string | undefined;
}

/** What kind of file a name stands for; nothing for a kind without a picture. */
export function FilePicture({ name, size = 28, color }: FilePictureProps) {
  const kind = kinds.find(([, , extensions]) => extensions.includes(extensionOf(name)));
  if (!kind) return null;
  const [picture, glyph] = kind;
  if (color) return <Glyph name={glyph} size={size} color={color} />;
  return <Image source={picture} contentFit="contain" alt="" style={{ width: size, height: size }} />;
}
