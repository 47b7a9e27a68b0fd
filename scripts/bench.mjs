// `npm run bench`: the measurements in e2e/bench, all of them or those named (`npm run bench shell`).
import { createRequire } from 'node:module';
import { buildApp, environment, install } from './prepare.mjs';

install();
buildApp();
Object.assign(process.env, environment);

const { register } = await import('tsx/cjs/api');
register();
const { run } = createRequire(import.meta.url)('../e2e/bench/index.ts');
process.exit((await run(process.argv.slice(2))) ? 0 : 1);
