/*
 * Measures two costs of the app's shell: how long the first drawing takes beside an empty React
 * Native page, and how long one change of the shared state takes while ten screens are open. For
 * the first, the empty page is built in a temporary folder, served locally and opened by turns
 * with the app; the ratio of the two medians is the result. For the second, code run inside the
 * page opens the screens and times the changes there, so traffic between test and browser isn't
 * counted. `measure` gives both values with their limits.
 */
import { mkdtempSync, readFileSync, rmSync, symlinkSync, writeFileSync } from 'node:fs';
import { createServer } from 'node:http';
import type { AddressInfo } from 'node:net';
import { tmpdir } from 'node:os';
import { extname, join } from 'node:path';
import { spawnSync } from 'node:child_process';
import type { Bench, Measure } from './bench';
import { median, slowed } from './bench';

const root = join(__dirname, '../..');
const rounds = 7;

const emptyPage = `
import { AppRegistry, Text } from 'react-native';
AppRegistry.registerComponent('Empty', () => () => <Text>.</Text>);
AppRegistry.runApplication('Empty', { rootTag: document.getElementById('root') });
`;

/** Builds a page that draws one full stop with React Native and nothing else, and serves it. */
async function serveEmptyPage(): Promise<{ address: string; close: () => void }> {
  const folder = mkdtempSync(join(tmpdir(), 'empty-page-'));
  // The folder lies outside the repository, so without this link the page's imports would not find
  // the installed packages.
  symlinkSync(join(root, 'node_modules'), join(folder, 'node_modules'));
  writeFileSync(
    join(folder, 'package.json'),
    '{ "name": "empty", "main": "index.tsx", "dependencies": { "expo": "*" } }',
  );
  writeFileSync(join(folder, 'app.json'), '{ "expo": { "name": "empty", "slug": "empty", "platforms": ["web"] } }');
  writeFileSync(join(folder, 'babel.config.js'), "module.exports = { presets: ['babel-preset-expo'] };");
  writeFileSync(join(folder, 'index.tsx'), emptyPage);
  const { status, stderr } = spawnSync('npx', ['expo', 'export', '-p', 'web'], { cwd: folder, encoding: 'utf8' });
  if (status !== 0) throw new Error(`The empty page can't be built: ${stderr}`);

  const server = createServer((request, response) => {
    const path = request.url === '/' ? 'index.html' : (request.url ?? '');
    response.setHeader('content-type', extname(path) === '.js' ? 'text/javascript' : 'text/html');
    try {
      // A missing file makes the read throw, which ends in the 404 below and leaves the server
      // running.
      response.end(readFileSync(join(folder, 'dist', path)));
    } catch {
      response.writeHead(404).end();
    }
  });
  // Port 0 lets the system pick a free port, which is read back for the address below.
  await new Promise<void>((listening) => server.listen(0, '127.0.0.1', listening));
  return {
    address: `http://127.0.0.1:${(server.address() as AddressInfo).port}/`,
    close() {
      server.close();
      rmSync(folder, { recursive: true });
    },
  };
}

/** Milliseconds from opening the page to its first picture or text. */
const firstDrawing = () =>
  new Promise<number>((resolve) => {
    // `buffered` also hands over a paint from before the observer existed, so this may run after
    // the page has loaded. The start time is counted from the start of the navigation.
    new PerformanceObserver((list) => {
      const entry = list.getEntriesByName('first-contentful-paint')[0];
      if (entry) resolve(entry.startTime);
    }).observe({ type: 'paint', buffered: true });
  });

async function firstScreen({ browser, openApp }: Bench): Promise<number> {
  const empty = await serveEmptyPage();
  const times = { app: [] as number[], empty: [] as number[] };
  // The two pages take turns, so a machine that slows down during the run affects both medians
  // alike.
  for (let round = 0; round < rounds; round += 1) {
    const app = await openApp();
    times.app.push(await app.page.evaluate(firstDrawing));
    await app.close();
    const page = await browser.newPage();
    await slowed(page);
    await page.goto(empty.address);
    times.empty.push(await page.evaluate(firstDrawing));
    await page.close();
  }
  empty.close();
  return median(times.app) / median(times.empty);
}

/** Ten screens, one above the other, most of which have nothing to redraw while they are covered. */
const tenScreens = [
  'MainScreen',
  'Account',
  'NewNoticeList',
  'CalendarList',
  'AttendanceList',
  'HealthList',
  'AlbumList',
  'MemberList',
  'Library',
  'SchoolInfo',
];

async function mergeCost({ openApp }: Bench): Promise<number> {
  const app = await openApp({ member: 'lokyi' });
  await app.page.getByText('陳樂怡').first().waitFor({ timeout: 60_000 });
  const times = await app.page.evaluate(async (names) => {
    const { rootComponent } = window;
    const pause = (time: number) => new Promise((resolve) => setTimeout(resolve, time));
    for (const name of names) {
      rootComponent.state.navigator?.navigate(name as 'Blank');
      await pause(1500);
    }
    const found: number[] = [];
    for (let badge = 1; badge <= 30; badge += 1) {
      // The pause stands outside the timed span and lets work left by the previous change finish
      // first.
      await pause(50);
      const start = performance.now();
      // The badge goes from 1 to 30, so no round sets the value that the round before it left.
      await rootComponent.mergeAsync({ noticeBadge: badge });
      found.push(performance.now() - start);
    }
    return found;
  }, tenScreens);
  await app.close();
  return median(times);
}

export const measure: Measure = async (bench) => [
  { what: 'the first screen, beside an empty page', value: await firstScreen(bench), unit: 'times', atMost: 2 },
  { what: 'one change of the shared state under ten screens', value: await mergeCost(bench), unit: 'ms', atMost: 16 },
];
