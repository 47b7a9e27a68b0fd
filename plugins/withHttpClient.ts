import { copyFile, mkdir } from 'node:fs/promises';
import { join } from 'node:path';
import type { ExpoConfig } from 'expo/config';
import { withFinalizedMod, withMainApplication } from 'expo/config-plugins';
import { replaceOnce } from './replaceOnce';

const provider = 'com.facebook.react.modules.network.OkHttpClientProvider';

/** Has Android send all requests through the clients of HttpClientFactory.kt, which never repeat a send by themselves. */
export function withHttpClient(config: ExpoConfig): ExpoConfig {
  // Before anything else, since each library keeps the client that it got first.
  const application = withMainApplication(config, (mod) => {
    const start = '    super.onCreate()\n';
    const setFactory = `    ${provider}.setOkHttpClientFactory(family.HttpClientFactory())\n`;
    mod.modResults.contents = replaceOnce(mod.modResults.contents, start, start + setFactory);
    return mod;
  });
  return withFinalizedMod(application, [
    'android',
    async (mod) => {
      const { projectRoot, platformProjectRoot } = mod.modRequest;
      const folder = join(platformProjectRoot, 'app/src/main/java/family');
      await mkdir(folder, { recursive: true });
      await copyFile(join(projectRoot, 'plugins/HttpClientFactory.kt'), join(folder, 'HttpClientFactory.kt'));
      return mod;
    },
  ]);
}
