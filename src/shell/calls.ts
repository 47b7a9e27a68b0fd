import { type Field, type Id, read, type RequestOptions } from '../api';
import { system } from '../platform/system';
import type { Client } from './client';
import { familySession, memberEntry, platformUserRecord } from './records';

/** The field with which nearly every call ends. */
export const checksum: Field = ['checksum', ''];

/** The results with which the platform takes a new password: 208 says that it is the old one again. */
export const passwordAccepted = [1, 208];

/** For what must not keep the person waiting on a connection that has died silently: nothing depends on the response. */
export const shortTimeout = { timeout: 10_000 };

/** What the account calls tell of this device; each call puts the fields in its own order. */
export const accountFields = ({ appType, deviceId }: Client) => ({
  os: ['os', system.os.toUpperCase()] satisfies Field,
  appType: ['app_type', appType] satisfies Field,
  deviceId: ['device_id', deviceId] satisfies Field,
  version: ['version', system.version] satisfies Field,
});

const token = read.required(read.text);

/** The member that the client's token belongs to. */
export function getUser(client: Client) {
  const { os, appType, deviceId, version } = accountFields(client);
  return client.load(
    '/api/app/user/get_user',
    [['accessToken', client.token], os, appType, deviceId, version, checksum],
    familySession,
    // The start of the app waits for it, and asks whether to try again.
    { timeout: 30_000 },
  );
}

/** Signs this device in to another member account of the person. */
export function changeUser(client: Client, displayId: Id) {
  const { os, appType, deviceId, version } = accountFields(client);
  return client.load(
    '/api/app/user/changeUser',
    [
      ['accessToken', client.token],
      ['id', displayId],
      appType,
      os,
      deviceId,
      version,
      ['lang', client.language],
      checksum,
    ],
    familySession,
  );
}

/** The person's member accounts. */
export const allMemberList = (client: Client, options?: RequestOptions) =>
  client.load(
    '/api/app/user/all_member_list',
    [['accessToken', client.token], ['lang', client.language], checksum],
    read.requiredList(memberEntry),
    options,
  );

export const logout = (client: Client) =>
  client.post(
    '/api/app/user/logout',
    [['accessToken', client.token], ['lang', client.language], checksum],
    read.anything,
    shortTimeout,
  );

export const platformLogout = (client: Client) =>
  client.gateway(
    '/auth/logout',
    [['access_token', client.platformToken], ['device_id', client.deviceId], checksum],
    read.anything,
    shortTimeout,
  );

/** Exchanges the member's family token for a platform token. */
export const genAccessToken = (client: Client) =>
  client.load(
    '/api/app/user/gen_access_token',
    [
      ['accessToken', client.token],
      ['device_id', client.deviceId],
      ['lang', client.language],
      ['language', client.language],
      checksum,
    ],
    token,
  );

/** Exchanges a sibling app's token, given out for that app's device id, for a family token. */
export const getKidToken = (client: Client, siblingToken: string, deviceId: string) =>
  client.load(
    '/api/app/user/get_kid_token',
    [['access_token', siblingToken], ['device_id', deviceId], checksum],
    token,
  );

/** The person's record on the kindergarten platform. */
export const platformUser = (client: Client) =>
  client.gateway(
    '/user/get',
    [
      ['access_token', client.platformToken],
      ['language', client.language],
      ['lang', client.language],
      ['region', client.region],
      ['device_id', client.deviceId],
      checksum,
    ],
    platformUserRecord,
    { mayRepeat: true },
  );

/** What the version check knows of the published versions. */
const versionConfig = read.record({
  current_version: read.text,
  min_version: read.text,
  force_update: read.text,
  download_link: read.text,
});

export const getConfig = (client: Client, appVersion: string) =>
  client.load(
    '/api/common/get_config',
    [
      ['lang', client.language],
      ['device', system.os],
      ['version', appVersion],
      ['region', client.region],
      ['app_type', client.appType],
      checksum,
    ],
    versionConfig,
    shortTimeout,
  );
