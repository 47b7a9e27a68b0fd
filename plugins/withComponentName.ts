import type { ExpoConfig } from 'expo/config';
import { withAppDelegate, withMainActivity } from 'expo/config-plugins';

/** Has the native side start the component of this name; the generated projects start "main". */
export function withComponentName(config: ExpoConfig, name: string): ExpoConfig {
  const rename = (code: string, before: string, after: string) => {
    const [start, rest, ...more] = code.split(`${before}"main"${after}`);
    if (rest === undefined || more.length > 0)
      throw new Error(`The template no longer says ${before}"main"${after} once.`);
    return `${start}${before}"${name}"${after}${rest}`;
  };
  const android = withMainActivity(config, (mod) => {
    mod.modResults.contents = rename(mod.modResults.contents, 'getMainComponentName(): String = ', '');
    return mod;
  });
  return withAppDelegate(android, (mod) => {
    mod.modResults.contents = rename(mod.modResults.contents, 'withModuleName: ', '');
    return mod;
  });
}
