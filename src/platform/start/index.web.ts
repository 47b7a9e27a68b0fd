import { AppRegistry } from 'react-native';
import '../browserPhone';

/** Starts the registered root component in the page. */
export function start(name: string): void {
  AppRegistry.runApplication(name, { rootTag: document.getElementById('root') });
}
