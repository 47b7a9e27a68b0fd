// What `npm start` and `npm test` do first, with nothing but Node's own modules: install the packages, build the app.
import { spawnSync } from 'node:child_process';
import { existsSync, readdirSync, readFileSync, renameSync, rmSync, statSync } from 'node:fs';
import { dirname, join } from 'node:path';
import { fileURLToPath } from 'node:url';

export const root = join(dirname(fileURLToPath(import.meta.url)), '..');

const quiet = {
  EXPO_OFFLINE: '1',
  EXPO_NO_TELEMETRY: '1',
  EXPO_NO_TYPESCRIPT_SETUP: '1',
  PLAYWRIGHT_SKIP_BROWSER_DOWNLOAD: '1',
};
export const environment = { ...process.env, ...quiet };

/** Runs a command to its end; one that fails shows what it said and ends everything. */
function run(doing, command, ...words) {
  console.log(`  ${doing} …`);
  const windows = process.platform === 'win32';
  const { status, stdout, stderr } = spawnSync(command, words, {
    cwd: root,
    env: environment,
    encoding: 'utf8',
    shell: windows,
    maxBuffer: 1 << 28,
  });
  if (status === 0) return;
  console.error(`${stdout ?? ''}${stderr ?? ''}\n  "${command} ${words.join(' ')}" failed.`);
  process.exit(1);
}

const packagesIn = (file) => JSON.parse(readFileSync(join(root, file), 'utf8')).packages;

/** Whether each package that the lock names is there in its version; those of other systems need not be. */
function isInstalled() {
  if (!existsSync(join(root, 'node_modules/.package-lock.json'))) return false;
  const installed = packagesIn('node_modules/.package-lock.json');
  return Object.entries(packagesIn('package-lock.json')).every(
    ([path, { version, optional }]) =>
      path === '' || (installed[path] ? installed[path].version === version : optional),
  );
}

export function install() {
  const { node } = process.versions;
  const oldest = JSON.parse(readFileSync(join(root, 'package.json'), 'utf8')).engines.node.replace('>=', '');
  if (node.localeCompare(oldest, 'en', { numeric: true }) < 0) {
    console.error(`  This needs Node.js ${oldest} or later; the one here is ${node}.`);
    process.exit(1);
  }
  if (!isInstalled())
    run('Installing the packages, which takes a minute or two', 'npm', 'ci', '--no-audit', '--no-fund');
}

/** What the browser build is made from. */
const sources = [
  'src',
  'assets',
  'settings',
  'index.ts',
  'app.config.ts',
  'metro.config.js',
  'babel.config.js',
  'package.json',
];

/** When the newest file at or below a path was changed; 0 when there is none. */
export function newest(path) {
  const stat = statSync(path, { throwIfNoEntry: false });
  if (!stat?.isDirectory()) return stat?.mtimeMs ?? 0;
  return readdirSync(path).reduce((time, name) => Math.max(time, newest(join(path, name))), stat.mtimeMs);
}

/** Builds the browser app into `dist` unless it is newer than its sources. */
export function buildApp() {
  const built = join(root, 'dist');
  const made = newest(join(built, 'index.html'));
  if (made > 0 && sources.every((source) => newest(join(root, source)) < made)) return;
  // A school that is running goes on serving the old build until the new one is whole.
  const fresh = join(root, `.expo/web-build-${process.pid}`);
  run(
    'Building the browser app, which takes a minute or two',
    'npx',
    'expo',
    'export',
    '--platform',
    'web',
    '--output-dir',
    fresh,
  );
  rmSync(built, { recursive: true, force: true });
  renameSync(fresh, built);
}
