/*
 * Adds up the sizes of the browser's script and of the Android and iOS bytecode, in millions of
 * bytes. The phones' bundles are exported afresh into a temporary folder, while the script is read
 * from the repository's `dist`, which must have been built beforehand.
 */
import { spawnSync } from 'node:child_process';
import { mkdtempSync, readdirSync, rmSync, statSync } from 'node:fs';
import { tmpdir } from 'node:os';
import { join } from 'node:path';
import type { Measure } from './bench';

const root = join(__dirname, '../..');

/**
 * `ending` is tested against the path below `folder`, not the bare file name, so a platform may be
 * recognised by its folder.
 */
const megabytes = (folder: string, ending: RegExp): number =>
  readdirSync(folder, { recursive: true, encoding: 'utf8' })
    .filter((file) => ending.test(file))
    .reduce((sum, file) => sum + statSync(join(folder, file)).size, 0) / 1e6;

/** How much code a browser loads and each phone carries. */
export const measure: Measure = async () => {
  const folder = mkdtempSync(join(tmpdir(), 'phones-'));
  const words = ['expo', 'export', '-p', 'android', '-p', 'ios', '--output-dir', folder];
  const { status, stderr } = spawnSync('npx', words, { cwd: root, encoding: 'utf8' });
  if (status !== 0) throw new Error(`The phones' bundles can't be built: ${stderr}`);
  const sizes = [
    { what: "the browser's script", value: megabytes(join(root, 'dist'), /\.js$/), unit: 'MB' },
    { what: "Android's bytecode", value: megabytes(folder, /android.*\.hbc$/), unit: 'MB' },
    { what: "iOS's bytecode", value: megabytes(folder, /ios.*\.hbc$/), unit: 'MB' },
  ];
  rmSync(folder, { recursive: true });
  return sizes;
};
