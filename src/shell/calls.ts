import type { ApiResponse, Gateway } from '../api';
import { familyRequest, gatewayRequest, read } from '../api';
import type { LanguageCode } from '../lib/languages';
import type { RegionCode } from '../platform/settings';
import type { AccountFields } from './backEnds';
import { checksum } from './backEnds';
import type { FamilySession, MemberEntry, TamsaPlumoSession } from './records';

/** The member that a family token belongs to. */
export const getUser = (host: string, token: string, account: AccountFields): Promise<ApiResponse<FamilySession>> =>
  familyRequest(
    `${host}/api/app/user/get_user`,
    [['accessToken', token], account.os, account.appType, account.deviceId, account.version, checksum],
    read.unchecked,
  );

/** Signs this device in to another member account of the person. */
export const changeUser = (
  host: string,
  token: string,
  displayId: string,
  account: AccountFields,
  language: LanguageCode,
): Promise<ApiResponse<FamilySession>> =>
  familyRequest(
    `${host}/api/app/user/changeUser`,
    [
      ['accessToken', token],
      ['id', displayId],
      account.appType,
      account.os,
      account.deviceId,
      account.version,
      ['lang', language],
      checksum,
    ],
    read.unchecked,
  );

/** The person's member accounts. */
export const allMemberList = (
  host: string,
  token: string,
  language: LanguageCode,
): Promise<ApiResponse<MemberEntry[]>> =>
  familyRequest(
    `${host}/api/app/user/all_member_list`,
    [['accessToken', token], ['lang', language], checksum],
    read.unchecked,
  );

export const logout = (host: string, token: string, language: LanguageCode): Promise<ApiResponse<unknown>> =>
  familyRequest(`${host}/api/app/user/logout`, [['accessToken', token], ['lang', language], checksum], read.unchecked);

export const platformLogout = (gateway: Gateway, token: string, deviceId: string): Promise<ApiResponse<unknown>> =>
  gatewayRequest(gateway, '/auth/logout', [['access_token', token], ['device_id', deviceId], checksum], read.unchecked);

/** Exchanges the member's family token for a platform token. */
export const genAccessToken = (
  host: string,
  token: string,
  deviceId: string,
  language: LanguageCode,
): Promise<ApiResponse<string>> =>
  familyRequest(
    `${host}/api/app/user/gen_access_token`,
    [['accessToken', token], ['device_id', deviceId], ['lang', language], ['language', language], checksum],
    read.unchecked,
  );

/** Exchanges a sibling app's token for a family token. */
export const getKidToken = (host: string, token: string, deviceId: string): Promise<ApiResponse<string>> =>
  familyRequest(
    `${host}/api/app/user/get_kid_token`,
    [['access_token', token], ['device_id', deviceId], checksum],
    read.unchecked,
  );

/** The person's record on the kindergarten platform. */
export const platformUser = (
  gateway: Gateway,
  token: string,
  { language, region, deviceId }: { language: LanguageCode; region: RegionCode; deviceId: string },
): Promise<ApiResponse<TamsaPlumoSession>> =>
  gatewayRequest(
    gateway,
    '/user/get',
    [
      ['access_token', token],
      ['language', language],
      ['lang', language],
      ['region', region],
      ['device_id', deviceId],
      checksum,
    ],
    read.unchecked,
  );

/** What the version check knows of the published versions. */
export interface VersionConfig {
  current_version: string;
  min_version: string;
  force_update: string;
  download_link: string;
}

export const getConfig = (
  host: string,
  app: { language: LanguageCode; device: string; version: string; region: RegionCode; appType: string },
): Promise<ApiResponse<VersionConfig>> =>
  familyRequest(
    `${host}/api/common/get_config`,
    [
      ['lang', app.language],
      ['device', app.device],
      ['version', app.version],
      ['region', app.region],
      ['app_type', app.appType],
      checksum,
    ],
    read.unchecked,
  );
