import { Platform } from 'react-native';
import type { Settings } from '../../../settings/types';
import { appConfig } from './appConfig';
import { withSchoolHost } from './withSchoolHost';

export { appTypes, regionCodes } from '../../../settings/types';
export { build, version } from '../../../settings/version';
export type * from '../../../settings/types';

const extra = appConfig?.extra as { settings: Settings; schoolHost?: string };

/** The development school's host: the page's own on the web; on a phone from the config, else the emulator's alias. */
function schoolHost(): string {
  if (Platform.OS === 'web') return location.host;
  return extra.schoolHost ?? (Platform.OS === 'android' ? '10.0.2.2:8400' : 'localhost:8400');
}

/** Everything that differs from one build to the next. */
export const settings: Settings = withSchoolHost(extra.settings, schoolHost());
