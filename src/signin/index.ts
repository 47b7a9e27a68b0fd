export { AddMember } from './AddMember';
export { Login } from './Login';
export { Login_FirstLogin } from './Login_FirstLogin';
export { LoginTamsaPlumo } from './LoginTamsaPlumo';
export { PasswordNavigator } from './password/PasswordNavigator';
export { PreviousLogins } from './previous/PreviousLogins';
