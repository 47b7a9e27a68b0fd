import type { ApiResponse, Field, Gateway } from '../api';
import { familyRequest, gatewayRequest, read } from '../api';
import type { LanguageCode } from '../lib/languages';
import type { FamilySession, TamsaPlumoSession } from '../shell';
import { checksum } from '../shell/backEnds';
import type { AccountFields } from '../shell/backEnds';

/** What a person types to sign in, as it is sent. */
export interface Credentials {
  username: string;
  password: string;
}

/** The member's record, as a sign-in answers it. */
export interface SignInRecord extends FamilySession {
  /** True, or 1 as a number or a text, while the account has never registered an e-mail address. */
  is_first_login?: boolean | number | string;
}

export const isFirstLogin = ({ is_first_login }: SignInRecord): boolean =>
  is_first_login === true || String(is_first_login) === '1';

export const login = (
  host: string,
  { username, password }: Credentials,
  account: AccountFields,
): Promise<ApiResponse<SignInRecord>> =>
  familyRequest(
    `${host}/api/app/user/login`,
    [
      ['username', username],
      ['password', password],
      account.os,
      account.appType,
      account.deviceId,
      account.version,
      checksum,
    ],
    read.unchecked,
  );

/** Has a verification code mailed to the address. */
export const regMail = (
  host: string,
  token: string,
  email: string,
  language: LanguageCode,
): Promise<ApiResponse<unknown>> =>
  familyRequest(
    `${host}/api/app/user/reg_mail`,
    [['accessToken', token], ['email', email], ['lang', language], checksum],
    read.unchecked,
  );

/** Registers the address to which the code was mailed. */
export const verifyMail = (
  host: string,
  token: string,
  code: string,
  language: LanguageCode,
): Promise<ApiResponse<unknown>> =>
  familyRequest(
    `${host}/api/app/user/verify_mail`,
    [['accessToken', token], ['verify_code', code], ['lang', language], checksum],
    read.unchecked,
  );

/** Adds an account to those of the signed-in person. */
export const addMember = (
  host: string,
  token: string,
  { username, password }: Credentials,
  language: LanguageCode,
): Promise<ApiResponse<unknown>> =>
  familyRequest(
    `${host}/api/app/user/add_member`,
    [['accessToken', token], ['username', username], ['password', password], ['lang', language], checksum],
    read.unchecked,
  );

/** How a phone names itself and the person's choices to the kindergarten platform. */
export interface PlatformFields {
  deviceId: Field;
  type: Field;
  apnToken: Field;
  language: Field;
  lang: Field;
  region: Field;
}

export const platformLogin = (
  gateway: Gateway,
  { username, password }: Credentials,
  phone: PlatformFields,
): Promise<ApiResponse<string>> =>
  gatewayRequest(
    gateway,
    '/auth/login',
    [['username', username], ['password', password], phone.deviceId, phone.type, phone.apnToken],
    read.unchecked,
  );

/** A user of the kindergarten platform; a child's account carries the member id by which families name it. */
export interface PlatformUser extends TamsaPlumoSession {
  token_uid?: string | number;
  name?: string;
  /** "F" for female. */
  sex?: string;
}

export const platformUser = (
  gateway: Gateway,
  token: string,
  phone: PlatformFields,
): Promise<ApiResponse<PlatformUser>> =>
  gatewayRequest(
    gateway,
    '/user/get',
    [
      ['access_token', token],
      phone.language,
      phone.lang,
      phone.region,
      phone.deviceId,
      phone.type,
      phone.apnToken,
      checksum,
    ],
    read.unchecked,
  );

/** Adds a child's account to a parent's family. */
export const addToFamily = (
  gateway: Gateway,
  parentToken: string,
  { token, name, sex }: { token: string } & Pick<PlatformUser, 'name' | 'sex'>,
  familyId: string,
  phone: PlatformFields,
): Promise<ApiResponse<unknown>> =>
  gatewayRequest(
    gateway,
    '/family/add_member',
    [
      ['access_token', parentToken],
      phone.deviceId,
      ['relation', 'CHILD'],
      ['first_name', name],
      ['sex', sex],
      ['bg_id', sex === 'F' ? 2 : 1],
      ['kid_token', token],
      ['family_id', familyId],
      phone.language,
      phone.lang,
      phone.region,
      phone.apnToken,
    ],
    read.unchecked,
  );
