import { readFile, writeFile } from 'node:fs/promises';
import { join } from 'node:path';
import type { ExpoConfig } from 'expo/config';
import { withFinalizedMod } from 'expo/config-plugins';

/**
 * Gives a build without a file from the Firebase console a made-up one, with which it runs but gets no push token. It names
 * the app, or Gradle would refuse it.
 */
export function withSampleFirebase(config: ExpoConfig): ExpoConfig {
  const { android } = config;
  if (android?.package === undefined || android.googleServicesFile !== undefined) return config;

  const { package: identifier } = android;
  android.googleServicesFile = './settings/google-services.json';
  return withFinalizedMod(config, [
    'android',
    async (mod) => {
      const file = join(mod.modRequest.platformProjectRoot, 'app/google-services.json');
      await writeFile(file, (await readFile(file, 'utf8')).replace('{package}', identifier));
      return mod;
    },
  ]);
}
