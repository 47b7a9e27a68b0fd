import { sampleSettings } from './sample';
import type { Settings } from './types';

/** FAMILY_HOST for `familyHost`: the name under which the environment gives a setting. */
export const variableName = (setting: string) => setting.replace(/[A-Z]/g, '_$&').toUpperCase();

/**
 * The settings of this build.
 *
 * Each comes from the environment variable of its name (`familyHost` from FAMILY_HOST), texts as they are, everything
 * else as JSON. With none of them set the app talks to the school on the same machine; with some of them set, all must be.
 */
export function readSettings(environment: Record<string, string | undefined>): Settings {
  const names = Object.keys(sampleSettings) as (keyof Settings)[];
  if (names.every((name) => environment[variableName(name)] === undefined)) return sampleSettings;

  const given = names.map((name) => {
    const variable = variableName(name);
    const text = environment[variable];
    if (text === undefined) {
      throw new Error(`The setting ${variable} is missing: give all settings or none (see docs/settings.md).`);
    }
    if (typeof sampleSettings[name] === 'string') return [name, text];
    try {
      return [name, JSON.parse(text)];
    } catch {
      throw new Error(`The setting ${variable} is not valid JSON (see docs/settings.md).`);
    }
  });
  return Object.fromEntries(given) as Settings;
}
