// Installs the chunk loader that `import()` needs.
import 'expo';
import type { PDFDocumentLoadingTask, PDFPageProxy } from 'pdfjs-dist';
import { displayUri } from '../browserFiles';

/** Loads the library when the first document is opened; it runs on the main thread, without a worker. */
async function library() {
  const [pdf, worker] = await Promise.all([import('pdfjs-dist'), import('pdfjs-dist/build/pdf.worker.mjs')]);
  Object.assign(globalThis, { pdfjsWorker: worker });
  return pdf;
}

export function openPdf(source: string, onProgress: () => void): { pages: Promise<PDFPageProxy[]>; close: () => void } {
  let closed = false;
  let loading: PDFDocumentLoadingTask | undefined;
  const load = async () => {
    const { getDocument } = await library();
    if (closed) return [];
    loading = getDocument({ url: displayUri(source) });
    loading.onProgress = onProgress;
    const document = await loading.promise;
    return Promise.all(Array.from({ length: document.numPages }, (_, index) => document.getPage(index + 1)));
  };
  return {
    pages: load(),
    close() {
      closed = true;
      void loading?.destroy();
    },
  };
}
