import type { Field, Gateway } from '../api';
import type { RegionCode } from '../platform/settings';
import { system } from '../platform/system';
import type { RootState } from './rootState';

type Hosts = Pick<RootState, 'http' | 'baseUrl' | 'newBaseUrl' | 'appKey' | 'appSecret' | 'cbsEnabled' | 'region'>;

/** Scheme and host of the family interface. */
export const familyHost = (state: Hosts, region: RegionCode = state.region): string =>
  state.http + state.baseUrl[region];

/** The kindergarten platform's user service. */
export const gatewayOf = (state: Hosts, region: RegionCode = state.region): Gateway => ({
  origin: state.http + state.newBaseUrl[region].user,
  key: state.appKey[region],
  secret: state.appSecret[region],
  cbs: state.cbsEnabled ? 'on' : 'off',
});

/** What the account calls tell of this device; each call puts the fields in its own order. */
export const accountFields = (state: Pick<RootState, 'appType' | 'deviceId'>) => ({
  os: ['os', system.os.toUpperCase()] satisfies Field,
  appType: ['app_type', state.appType] satisfies Field,
  deviceId: ['device_id', state.deviceId] satisfies Field,
  version: ['version', system.version] satisfies Field,
});

export type AccountFields = ReturnType<typeof accountFields>;

/** The field with which nearly every call ends. */
export const checksum: Field = ['checksum', ''];
