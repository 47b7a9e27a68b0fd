import { AppRegistry, type ComponentProvider } from 'react-native';

/** Registers the root component, which the phone starts by itself. */
export function start(name: string, root: ComponentProvider): void {
  AppRegistry.registerComponent(name, root);
}
