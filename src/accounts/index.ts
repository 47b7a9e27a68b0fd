export { Account } from './Account';
export { openPasswordPages } from './passwordPages';
