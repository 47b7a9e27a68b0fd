import { extensionOf } from '../../lib/extensionOf';
import { handOver, readFile } from '../browserFiles';
import { phone } from '../browserPhone';
import type { DocumentViewer } from './types';

export type * from './types';

/** The person gets the document from the browser and opens it with what the computer has. */
export const documentViewer: DocumentViewer = {
  async open(file) {
    const content = readFile(file);
    if (!phone.opensDocuments) throw new Error(`No app on this phone opens ${extensionOf(file)} files.`);
    phone.openedDocuments.push(file);
    handOver(file, content);
  },
};
