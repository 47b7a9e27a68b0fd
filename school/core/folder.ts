import { existsSync, readdirSync } from 'node:fs';
import { join } from 'node:path';

/**
 * What the files of a folder of the school export under a name, a subfolder's index.ts included: a new file joins in
 * without being listed anywhere.
 */
export function exportedIn<Export>(folder: string, name: string): Export[] {
  const path = join(__dirname, '..', folder);
  return (existsSync(path) ? readdirSync(path) : [])
    .map((entry) => (existsSync(join(path, entry, 'index.ts')) ? `${entry}/index.ts` : entry))
    .filter((file) => file.endsWith('.ts') && !file.endsWith('.test.ts'))
    .map((file) => (require(`../${folder}/${file}`) as Record<string, Export>)[name])
    .filter((found) => found !== undefined);
}

/** The records that a folder's files export under a name, as one. A key that two of them have is an error. */
export function mergedIn<Value>(folder: string, name: string): Map<string, Value> {
  const merged = new Map<string, Value>();
  for (const [key, value] of exportedIn<Record<string, Value>>(folder, name).flatMap(Object.entries<Value>)) {
    if (merged.has(key)) throw new Error(`Two files in school/${folder} have "${key}" in their \`${name}\`.`);
    merged.set(key, value);
  }
  return merged;
}
