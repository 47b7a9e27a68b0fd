import type { Field } from '../api';
import type { RegionCode } from '../platform/settings';
import type { RootState } from './rootState';

type Hosts = Pick<RootState, 'http' | 'baseUrl' | 'region'>;

/** Scheme and host of the family interface. */
export const familyHost = (state: Hosts, region: RegionCode = state.region): string =>
  state.http + state.baseUrl[region];

/** The field with which nearly every call ends. */
export const checksum: Field = ['checksum', ''];

/** The results with which the platform takes a new password: 208 says that it is the old one again. */
export const passwordAccepted = [1, 208];
