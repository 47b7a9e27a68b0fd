import { Platform } from 'react-native';
import ReactNativeBlobUtil from 'react-native-blob-util';
import { extensionOf } from '../../lib/extensionOf';
import { pathOf } from '../files/paths';
import type { DocumentViewer } from './types';

export type * from './types';

const openXml = 'application/vnd.openxmlformats-officedocument';

/** Android picks the app that opens a document by its MIME type. */
const mimeTypes: Record<string, string> = {
  pdf: 'application/pdf',
  doc: 'application/msword',
  docx: `${openXml}.wordprocessingml.document`,
  xls: 'application/vnd.ms-excel',
  xlsx: `${openXml}.spreadsheetml.sheet`,
  ppt: 'application/vnd.ms-powerpoint',
  pptx: `${openXml}.presentationml.presentation`,
  gif: 'image/gif',
  heic: 'image/heic',
  webp: 'image/webp',
  m4a: 'audio/mp4',
  csv: 'text/csv',
  txt: 'text/plain',
  zip: 'application/zip',
};

export const documentViewer: DocumentViewer = {
  async open(file) {
    const path = pathOf(file);
    if (Platform.OS === 'ios') await ReactNativeBlobUtil.ios.openDocument(path);
    else await ReactNativeBlobUtil.android.actionViewIntent(path, mimeTypes[extensionOf(path)] ?? '*/*');
  },
};
