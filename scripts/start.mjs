// `npm start`: the app in a browser, with a small school behind it. `npm run dev` shows each change to the sources at once.
import { spawn } from 'node:child_process';
import { createRequire } from 'node:module';
import { setTimeout } from 'node:timers/promises';
import { buildApp, environment, install, root } from './prepare.mjs';

install();

const live = process.argv.includes('--dev');
const devServer = '127.0.0.1:8481';
if (live) {
  const words = ['node_modules/expo/bin/cli', 'start', '--port', devServer.split(':')[1]];
  const expo = spawn(process.execPath, words, {
    cwd: root,
    env: { ...environment, BROWSER: 'none' },
    stdio: ['ignore', 'inherit', 'inherit'],
  });
  expo.on('exit', (code) => process.exit(code ?? 0));
  process.on('exit', () => expo.kill());
  process.on('SIGTERM', () => process.exit());
  // The address is printed only once there is something to be seen at it.
  while (
    !(await fetch(`http://${devServer}/`).then(
      ({ ok }) => ok,
      () => false,
    ))
  )
    await setTimeout(300);
} else {
  buildApp();
}

const { register } = await import('tsx/cjs/api');
register();
const { openSchool } = createRequire(import.meta.url)('../school/main.ts');
await openSchool(live ? devServer : undefined);
