// `npm test`: format, lint, types, the rules in Node, the phones' code, the flows in a real browser.
// On a fresh clone it installs what it needs.
import { spawn, spawnSync } from 'node:child_process';
import { once } from 'node:events';
import { existsSync, mkdirSync, readFileSync, rmSync } from 'node:fs';
import { createRequire } from 'node:module';
import { join } from 'node:path';
import { buildApp, environment, install, root } from './prepare.mjs';

const results = join(root, '.cache/results');

/** Runs a check with its output shown as it comes; says whether it passed. */
function check(name, command, words, more = {}) {
  console.log(`\n── ${name}`);
  const { status } = spawnSync(command, words, {
    cwd: root,
    env: { ...environment, ...more },
    stdio: 'inherit',
    shell: process.platform === 'win32',
  });
  return status === 0;
}

/** Runs checks side by side, since each keeps one processor core busy, and shows what each said when it has ended. */
const checkTogether = (checks) =>
  Promise.all(
    checks.map(async ([name, command, words]) => {
      const child = spawn(command, words, {
        cwd: root,
        env: environment,
        stdio: ['ignore', 'pipe', 'pipe'],
        shell: process.platform === 'win32',
      });
      const output = [];
      for (const stream of [child.stdout, child.stderr]) stream.on('data', (part) => output.push(part));
      const [status] = await once(child, 'close');
      console.log(`\n── ${name}\n${Buffer.concat(output)}`.trimEnd());
      return status === 0;
    }),
  );

/**
 * The flows need a browser: the one that CHROMIUM names, Debian's Chromium (the one without windows, if there is one)
 * where it can be installed, the one on the PATH, else the test tool's own.
 */
async function provideBrowser() {
  const { register } = await import('tsx/cjs/api');
  register();
  const { findBrowser } = createRequire(import.meta.url)('../e2e/support/browser.ts');
  const found = findBrowser();
  if (process.env.CHROMIUM || found?.endsWith('chromium-headless-shell')) return;
  if (process.getuid?.() === 0 && existsSync('/usr/bin/apt-get')) {
    check('A browser for the flows', 'sh', [
      '-c',
      'apt-get update -qq; for browser in chromium-headless-shell chromium; do DEBIAN_FRONTEND=noninteractive apt-get install -y -qq $browser fonts-noto-cjk >/dev/null && break; done',
    ]);
  } else if (!found) {
    check('A browser for the flows', 'npx', ['playwright', 'install', 'chromium'], {
      PLAYWRIGHT_SKIP_BROWSER_DOWNLOAD: '',
    });
  }
}

const report = (file) => {
  const path = join(results, file);
  return existsSync(path) ? JSON.parse(readFileSync(path, 'utf8')) : null;
};

install();
await provideBrowser();
rmSync(results, { recursive: true, force: true });
mkdirSync(results, { recursive: true });
const rules = join(results, 'rules.json');
const phones = join(results, 'phones.json');
const flows = join(results, 'flows.json');

const passed = [
  ...(await checkTogether([
    ['Format', 'npx', ['prettier', '--check', '--log-level', 'warn', '.']],
    ['Lint', 'npx', ['eslint', '.']],
    ['Types', 'npx', ['tsc', '--noEmit']],
    ['Types in the browser', 'npx', ['tsc', '--project', 'tsconfig.web.json']],
  ])),
  check('Rules', 'npx', ['jest', '--selectProjects', 'rules', '--json', `--outputFile=${rules}`]),
  check('Android and iOS', 'npx', ['jest', '--selectProjects', 'android', 'ios', '--json', `--outputFile=${phones}`]),
];
buildApp();
passed.push(
  check('Flows in the browser', 'npx', ['playwright', 'test', '--reporter=list,json'], {
    PLAYWRIGHT_JSON_OUTPUT_NAME: flows,
  }),
);

/** The flows that failed once and passed at the second try, which only CI gives. */
const retriedIn = ({ specs = [], suites = [] }) => [
  ...specs
    .filter(({ tests }) => tests.some(({ status }) => status === 'flaky'))
    .map(({ file, line, title }) => `e2e/${file}:${line} ${title}`),
  ...suites.flatMap(retriedIn),
];

const inJest = (count) => (report('rules.json')?.[count] ?? 0) + (report('phones.json')?.[count] ?? 0);
const browser = report('flows.json');
const retried = retriedIn(browser ?? {});
if (retried.length > 0) {
  console.log(`\nFlows that needed a second try, counted neither as passed nor as failed: ${retried.length}`);
  for (const flow of retried) console.log(`  ${flow}`);
}
const good = inJest('numPassedTests') + (browser?.stats.expected ?? 0);
const bad = inJest('numFailedTests') + (browser?.stats.unexpected ?? 0);
console.log(`\n${good} passed, ${bad} failed`);
process.exit(passed.every(Boolean) && good > 0 ? 0 : 1);
