import { sampleSettings } from './sample';
import { appTypes, type AppType, type Settings } from './types';

/** FAMILY_HOST for `familyHost`: the name under which the environment gives a setting. */
export const variableName = (setting: string) => setting.replace(/[A-Z]/g, '_$&').toUpperCase();

/**
 * The settings of this build.
 *
 * Each comes from the environment variable of its name (`familyHost` from FAMILY_HOST), texts as they are, everything
 * else as JSON. With none of them set the app talks to the school on the same machine; with some of them set, all must be.
 * Only APP_GROUP and BUNDLE_ID can be given alone: they belong to whoever builds the app, not to its back ends.
 */
export function readSettings(environment: Record<string, string | undefined>): Settings {
  const names = Object.keys(sampleSettings) as (keyof Settings)[];
  const { APP_GROUP: appGroup = sampleSettings.appGroup, BUNDLE_ID: bundleId = '{}', ...others } = environment;
  if (names.every((name) => others[variableName(name)] === undefined)) {
    const own = readJson('BUNDLE_ID', bundleId, []) as Partial<Settings['bundleId']> | null;
    const identifiers = appTypes.map((type) => [type, { ...sampleSettings.bundleId[type], ...own?.[type] }]);
    return { ...sampleSettings, appGroup, bundleId: Object.fromEntries(identifiers) as Settings['bundleId'] };
  }

  const given = names.map((name) => {
    const variable = variableName(name);
    const text = environment[variable];
    if (text === undefined) {
      throw new Error(`The setting ${variable} is missing: give all settings or none (see docs/settings.md).`);
    }
    return [name, typeof sampleSettings[name] === 'string' ? text : readJson(variable, text, requiredKeys(name))];
  });
  return Object.fromEntries(given) as Settings;
}

/** The regions or editions that a setting must speak of: all that the sample names, but not every edition has schools. */
const requiredKeys = (name: keyof Settings) =>
  name === 'schools' || Array.isArray(sampleSettings[name]) ? [] : Object.keys(sampleSettings[name]);

function readJson(variable: string, text: string, keys: string[]): unknown {
  let value: unknown;
  try {
    value = JSON.parse(text);
  } catch {
    throw new Error(`The setting ${variable} is not valid JSON (see docs/settings.md).`);
  }
  const missing = keys.filter((key) => !Object.keys(value ?? {}).includes(key));
  if (missing.length > 0)
    throw new Error(`The setting ${variable} lacks ${missing.join(', ')} (see docs/settings.md).`);
  return value;
}

/** The edition to build, from EDITION; the maker's own when it is not given. */
export function readEdition(environment: Record<string, string | undefined>): AppType {
  const asked = environment.EDITION ?? 'TAMSA_APP';
  const edition = appTypes.find((appType) => appType === asked);
  if (!edition) throw new Error(`There is no edition ${asked}: EDITION is one of ${appTypes.join(', ')}.`);
  return edition;
}
