import { version as appVersion } from '../../settings/version';
import type { Situation, Slice } from '.';

/** The response of the version check. */
export interface Version {
  current_version: string;
  min_version: string;
  force_update: 'Y' | 'N';
  download_link: string;
}

declare module '.' {
  interface World {
    version: Version;
  }
  interface Situation {
    version?: Partial<Version>;
  }
  interface SituationNames {
    version: keyof typeof situations;
  }
}

export const slice: Slice<'version'> = {
  version: (situation) => ({
    current_version: appVersion,
    min_version: '6.0.00',
    force_update: 'N',
    download_link: 'https://release.example/family-app',
    ...situation.version,
  }),
};

/** Newer than any version of the app, compared as text. */
const next = '9.9.99';

export const situations = {
  'new version': { who: 'lokyi', version: { current_version: next } },
  'forced update': { who: 'lokyi', version: { current_version: next, force_update: 'Y' } },
  'version no longer allowed': { who: 'lokyi', version: { current_version: next, min_version: next } },
} satisfies Record<string, Situation>;
