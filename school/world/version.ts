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
    current_version: '6.7.05',
    min_version: '6.0.00',
    force_update: 'N',
    download_link: 'https://release.example/family-app',
    ...situation.version,
  }),
};

export const situations = {
  'new version': { who: 'lokyi', version: { current_version: '6.8.00' } },
  'forced update': { who: 'lokyi', version: { current_version: '6.8.00', force_update: 'Y' } },
  'version no longer allowed': { who: 'lokyi', version: { current_version: '6.8.00', min_version: '6.8.00' } },
} satisfies Record<string, Situation>;
