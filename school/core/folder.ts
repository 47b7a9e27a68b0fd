import { existsSync, readdirSync } from 'node:fs';
import { join } from 'node:path';

/** What every file of a folder of the school exports under a name: a new file joins in without being listed anywhere. */
export function exportedIn<Export>(folder: string, name: string): Export[] {
  const path = join(__dirname, '..', folder);
  return (existsSync(path) ? readdirSync(path) : [])
    .filter((file) => file.endsWith('.ts') && !file.endsWith('.test.ts'))
    .map((file) => (require(`../${folder}/${file}`) as Record<string, Export>)[name])
    .filter((found) => found !== undefined);
}
