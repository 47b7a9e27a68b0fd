export { familyRequest } from './familyRequest';
export { familyUpload, type FileField, type UploadOptions } from './familyUpload';
export { fetchText } from './fetchText';
export { formBody, type Field, type RequestOptions } from './form';
export { Futch, type FutchOptions, type OnUploadProgress } from './futch';
export { gatewayRequest, type Gateway } from './gatewayRequest';
export { logResponse } from './logResponse';
export * as read from './read';
export type { Id, PagedRows, Read, Reader } from './read';
export {
  dataOr,
  isLost,
  isUnanswered,
  readResponse,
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
  type SignedUploadGrant,
  type UploadedFile,
  type UploadFileMeta,
} from './signedUpload';
