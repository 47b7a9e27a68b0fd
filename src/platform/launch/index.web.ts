/**
 * Begins right after the bundle's top level has returned. While that is on the stack, the first stack trace (React Native
 * for Web catches errors as it loads) makes Chromium parse the whole bundle again for its source positions.
 */
export function launch(begin: () => void): void {
  void Promise.resolve().then(begin);
}
