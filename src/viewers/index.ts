export { downloadFile, downloadToOpen } from './files/downloadFile';
export { fileKind } from './files/fileKind';
export { openDocument, openFile } from './files/openFile';
export { safeFileName } from './files/safeFileName';
export type { ImageViewerParams, PdfViewerParams, PhotoViewerParams, VideoPlayerParams } from './params';
