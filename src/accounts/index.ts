export { Account } from './Account';
export { openPasswordPages } from './passwordPages';
export { AccountEdit } from './editor/AccountEdit';
