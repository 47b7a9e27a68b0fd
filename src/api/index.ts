export { familyRequest } from './familyRequest';
export { familyUpload, type FileField, type UploadOptions } from './familyUpload';
export { fetchText } from './fetchText';
export { formBody, type Field, type RequestOptions } from './form';
export { gatewayRequest } from './gatewayRequest';
export { logResponse } from './logResponse';
export * as read from './read';
export type { Id, PagedRows, Read, Reader } from './read';
export {
  dataOr,
  isLost,
  isUnanswered,
  rowsAfter,
  type Accepted,
  type ApiResponse,
  type ApiResult,
  type Failed,
  type Refused,
} from './response';
export {
  describeFile,
  metaFields,
  signedUpload,
  signedUploadGrant,
  uploadedFile,
  type UploadedFile,
  type UploadFileMeta,
} from './signedUpload';
