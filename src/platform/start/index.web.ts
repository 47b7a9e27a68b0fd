import { AppRegistry, type ComponentProvider } from 'react-native';
import { pressBackOnHistory } from './backKey';
import { pressOnSpace } from './spaceKey';

/** Registers the root component and starts it in the page. */
export function start(name: string, root: ComponentProvider): void {
  pressOnSpace();
  pressBackOnHistory();
  AppRegistry.registerComponent(name, root);
  AppRegistry.runApplication(name, { rootTag: document.getElementById('root') });
}
