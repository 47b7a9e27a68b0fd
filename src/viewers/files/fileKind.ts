import { extensionOf } from '../../lib/extensionOf';

type FileKind = 'photo' | 'media' | 'pdf' | 'document';

const extensions: Record<FileKind, string[]> = {
  photo: ['jpeg', 'jpg', 'png'],
  media: ['mp3', 'mp4', 'mov'],
  pdf: ['pdf'],
  document: ['doc', 'docx', 'xls', 'xlsx', 'ppt', 'pptx'],
};

/** Which viewer a file belongs in, by the end of its name or uri; nothing for a kind that the app can't show. */
export const fileKind = (uri: string): FileKind | undefined =>
  uri.startsWith('data:image/')
    ? 'photo'
    : (Object.keys(extensions) as FileKind[]).find((kind) => extensions[kind].includes(extensionOf(uri)));
