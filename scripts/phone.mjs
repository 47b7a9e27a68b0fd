// `npm run android` and `npm run ios`: the edition on a phone, an emulator or a simulator, with the small school behind it.
// What follows `--` goes to Expo's own command: `npm run ios -- --device`.
import { spawnSync } from 'node:child_process';
import { existsSync, readFileSync, writeFileSync } from 'node:fs';
import { createRequire } from 'node:module';
import { homedir, networkInterfaces } from 'node:os';
import { join, resolve } from 'node:path';
import { environment, install, newest, root } from './prepare.mjs';

const [system, ...options] = process.argv.slice(2);
const env = { ...environment, EXPO_NO_GIT_STATUS: '1' };

/** Expo takes the iOS simulator unless it is told to take a device. */
const isForSimulator = system === 'ios' && !options.some((option) => /^(--device|-d)(=|$)/.test(option));
// react-native.config.js reads it.
if (isForSimulator) env.FOR_SIMULATOR = '1';

function giveUp(...lines) {
  console.error(lines.map((line) => `  ${line}`).join('\n'));
  process.exit(1);
}

const works = (command, ...words) => spawnSync(command, words, { stdio: 'ignore' }).status === 0;

// Gradle, unlike Expo, doesn't look where Android Studio puts the SDK.
const usualPlaces = ['Library/Android/sdk', 'Android/Sdk', 'AppData/Local/Android/Sdk'].map((at) =>
  join(homedir(), at),
);
env.ANDROID_HOME ??= env.ANDROID_SDK_ROOT ?? usualPlaces.find(existsSync);

const tools = {
  android: {
    'a JDK (JAVA_HOME)': () => works(env.JAVA_HOME ? join(env.JAVA_HOME, 'bin/javac') : 'javac', '-version'),
    'the Android SDK (ANDROID_HOME)': () => existsSync(join(env.ANDROID_HOME ?? '', 'platform-tools')),
  },
  ios: {
    'a Mac: nothing else builds for iOS': () => process.platform === 'darwin',
    'Xcode, opened once and chosen with xcode-select': () => works('xcodebuild', '-version'),
    CocoaPods: () => works('pod', '--version'),
  },
};
const missing = Object.keys(tools[system]).filter((tool) => !tools[system][tool]());
if (missing.length > 0) giveUp('This machine lacks (see docs/editions.md):', ...missing.map((tool) => `- ${tool}`));

install();
const require = createRequire(import.meta.url);
require('tsx/cjs');
const { getConfig } = require('expo/config');
const { readSettings, variableName } = require('../settings/read.ts');
const { sampleSettings, schoolAddress } = require('../settings/sample.ts');

/** The school as a phone in the same network finds it. Without a network the app finds it on an emulator alone. */
async function findSchool() {
  const port = env.PORT ?? 8400;
  const outward = Object.values(networkInterfaces())
    .flat()
    .filter(({ family, internal }) => family === 'IPv4' && !internal);
  // An iPhone on the cable is a network too, which leads nowhere.
  const own = outward.map(({ address }) => address).find((address) => !address.startsWith('169.254.'));
  env.SCHOOL_HOST ??= own && `${own}:${port}`;
  const host = env.SCHOOL_HOST ?? `localhost:${port}`;
  const { ok } = await fetch(`http://${host}/frame`, { signal: AbortSignal.timeout(5000) }).catch(() => ({
    ok: false,
  }));
  if (ok) return;
  giveUp(
    `No school answers at ${host}. End one that only this machine reaches, and open it in another window:`,
    '',
    '  HOST=0.0.0.0 npm start',
    '',
  );
}

function expo(...words) {
  const command = [join(root, 'node_modules/expo/bin/cli'), ...words];
  const { status } = spawnSync(process.execPath, command, { cwd: root, env, stdio: 'inherit' });
  if (status !== 0) process.exit(status ?? 1);
}

/** Generates the native project, unless nothing that it is made from has changed: the next build is quicker then. */
function generate(exp) {
  // The settings, in `extra`, are read anew at each build.
  const config = JSON.stringify({ ...exp, extra: undefined, isForSimulator });
  const stamp = join(root, system, 'made-from.json');
  const { googleServicesFile } = exp.android;
  const sources = ['app.config.ts', 'react-native.config.js', 'plugins', 'settings', 'assets/editions'];
  const files = [...sources, 'package-lock.json', googleServicesFile];
  const made = newest(stamp);
  const isCurrent = made > 0 && readFileSync(stamp, 'utf8') === config;
  if (isCurrent && files.every((file) => newest(resolve(root, file)) < made)) return;
  expo('prebuild', '--clean', '--no-install', '--platform', system);
  writeFileSync(stamp, config);
}

/** Xcode's own window knows no shell: its builds take the settings from this file, which wins over the shell's. */
function tellXcode() {
  const names = [...Object.keys(sampleSettings).map(variableName), 'EDITION', 'SCHOOL_HOST'];
  const given = names.filter((name) => env[name] !== undefined).map((name) => [name, env[name]]);
  const lines = [['NODE_BINARY', process.execPath], ...given].map(
    ([name, value]) => `export ${name}='${value.replaceAll("'", `'\\''`)}'\n`,
  );
  writeFileSync(join(root, 'ios/.xcode.env.local'), lines.join(''));
}

// With settings of its own the app talks to other back ends.
if (readSettings(env).familyHost.hk.includes(schoolAddress)) await findSchool();
const { exp: config } = getConfig(root);
generate(config);
if (system === 'ios') tellXcode();
// By its name, not by a link: other editions take the same links.
const launch = system === 'android' ? ['--app-id', config.android.package] : [];
expo(`run:${system}`, ...launch, ...options);
