export type { Accepted, Answer, ApiResult, Failed, PagedRows, Refused } from './answer';
export { readAnswer } from './answer';
export type { FamilyRequestOptions, Field } from './familyRequest';
export { familyRequest } from './familyRequest';
export type { FutchOptions } from './futch';
export { Futch } from './futch';
export type { Gateway } from './gatewayRequest';
export { gatewayRequest } from './gatewayRequest';
export { logAnswer } from './logAnswer';
