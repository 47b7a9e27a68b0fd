// `npm run storm`: random days, played until it is stopped; `npm run storm 17` plays one day again (docs/testing.md).
import { createRequire } from 'node:module';
import { buildApp, environment, install } from './prepare.mjs';

install();
buildApp();
Object.assign(process.env, environment);

const { register } = await import('tsx/cjs/api');
register();
const { run } = createRequire(import.meta.url)('../e2e/storm/index.ts');
process.exit((await run(process.argv[2])) ? 0 : 1);
