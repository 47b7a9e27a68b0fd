/** Browsers need nothing around their gestures, so the first screen doesn't wait for the library. */
export { View as GestureRoot } from 'react-native';
