// Runs before each test file: the engine as Hermes has it, then every stand-in in `natives/`.
import { readdirSync } from 'node:fs';
import { join } from 'node:path';
import './hermes';

// One mounted app serves all tests of a file.
process.env['RNTL_SKIP_AUTO_CLEANUP'] = 'true';
// With a cold cache Babel compiles each library when a test first needs it.
jest.setTimeout(180_000);

for (const file of readdirSync(join(__dirname, '../natives'))) require(`../natives/${file}`);
