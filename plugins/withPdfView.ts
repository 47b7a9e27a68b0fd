import { readFile } from 'node:fs/promises';
import { join } from 'node:path';
import type { ExpoConfig } from 'expo/config';
import { withProjectBuildGradle } from 'expo/config-plugins';

/** What react-native-pdf draws with on Android, and what ClosingPdfPackage.java knows from inside. */
const viewer = 'com.github.zacharee:AndroidPdfViewer:4.0.1';

const compileOurs = `
project(':react-native-pdf') {
  plugins.withId('com.android.library') { android.sourceSets.main.java.srcDir("$rootDir/../plugins/pdf") }
}
`;

/** Compiles a view of our own into react-native-pdf; react-native.config.js puts it in the place of the library's. */
export function withPdfView(config: ExpoConfig): ExpoConfig {
  return withProjectBuildGradle(config, async (mod) => {
    const library = join(mod.modRequest.projectRoot, 'node_modules/react-native-pdf/android/build.gradle');
    if (!(await readFile(library, 'utf8')).includes(viewer)) {
      throw new Error(
        `react-native-pdf no longer takes ${viewer}: does plugins/pdf still fit, and is it still needed?`,
      );
    }
    mod.modResults.contents += compileOurs;
    return mod;
  });
}
