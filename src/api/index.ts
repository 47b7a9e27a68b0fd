export type { Accepted, Answer, ApiResult, Failed, PagedRows, Refused } from './answer';
export { readAnswer } from './answer';
export type { FamilyRequestOptions, Field } from './familyRequest';
export { familyRequest } from './familyRequest';
export { familyUpload, type FileField } from './familyUpload';
export type { FutchOptions } from './futch';
export { Futch } from './futch';
export type { Gateway } from './gatewayRequest';
export { gatewayRequest } from './gatewayRequest';
export { logAnswer } from './logAnswer';
export {
  describeFile,
  metaFields,
  signedUpload,
  type SignedUploadGrant,
  type UploadedFile,
  type UploadFileMeta,
} from './signedUpload';
