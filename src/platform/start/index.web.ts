import { AppRegistry } from 'react-native';
import '../browserPhone';
import { pressOnSpace } from './spaceKey';

/** Starts the registered root component in the page. */
export function start(name: string): void {
  pressOnSpace();
  AppRegistry.runApplication(name, { rootTag: document.getElementById('root') });
}
