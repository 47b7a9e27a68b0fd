export { BindNavigator } from './BindNavigator';
