import { AppRegistry } from 'react-native';
import { pressBackOnHistory } from './backKey';
import { pressOnSpace } from './spaceKey';

/** Starts the registered root component in the page. */
export function start(name: string): void {
  pressOnSpace();
  pressBackOnHistory();
  AppRegistry.runApplication(name, { rootTag: document.getElementById('root') });
}
