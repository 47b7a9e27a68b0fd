export type { Accepted, ApiResponse, ApiResult, Failed, PagedRows, Refused } from './response';
export { readResponse } from './response';
export type { FamilyRequestOptions, Field } from './familyRequest';
export { familyRequest } from './familyRequest';
export { familyUpload, type FileField } from './familyUpload';
export type { FutchOptions } from './futch';
export { Futch } from './futch';
export type { Gateway } from './gatewayRequest';
export { gatewayRequest } from './gatewayRequest';
export { logResponse } from './logResponse';
export {
  describeFile,
  metaFields,
  signedUpload,
  type SignedUploadGrant,
  type UploadedFile,
  type UploadFileMeta,
} from './signedUpload';
