export { Blank, PreBlank } from './Blank';
export { Router } from './Router';
