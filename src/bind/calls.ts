import { type ApiResponse, type Field, type Id, read } from '../api';
import { type Client, type PlatformUser, platformUserRecord } from '../shell';

/** One request to the platform's user service, ready to be sent by `BindGatewayCall`. */
export interface GatewayCall<Data> {
  /** The group of the texts for its refusals. */
  operation: 'register' | 'verify' | 'resend' | 'login' | 'get' | 'addMember' | 'swap';
  /** Of its line in the diagnostic log. */
  tag: string;
  /** The sign-in name that it sends, which one of those texts repeats. */
  username?: string;
  send(client: Client): Promise<ApiResponse<Data>>;
}

const token = read.required(read.text);

const device = (client: Client): Field => ['device_id', client.deviceId];

/** The wizard has no push token to give. */
const localeAndPush = ({ language, region }: Client): Field[] => [
  ['language', language],
  ['lang', language],
  ['region', region],
  ['apn_token', ''],
];

export interface Registration {
  emailPhone: string;
  password: string;
  first_name: string;
  /** Both are empty while no relation is chosen. */
  relation: string;
  sex: string;
}

/** The address or number is registered already: on the platform, or with the family app. */
export const knownAlready = [206, 207];

/** Gives the new parent's platform token, unless the result is one of `knownAlready`. */
export const register = (parent: Registration): GatewayCall<unknown> => ({
  operation: 'register',
  tag: 'registerResult',
  send: (client) =>
    client.gateway(
      '/user/register',
      [
        ['email', parent.emailPhone],
        ['language', client.language],
        ['password', parent.password.trim()],
        ['region', client.region],
        ['sex', parent.sex || 'F'],
        ['first_name', parent.first_name],
        ['relation', parent.relation || 'OTHER'],
        ['subscription', 'N'],
        ['is_read', 'Y'],
        device(client),
        ['lang', client.language],
      ],
      read.anything,
      { accept: [1, ...knownAlready] },
    ),
});

export const verify = (accessToken: string, vcode: string): GatewayCall<unknown> => ({
  operation: 'verify',
  tag: 'verifyResult',
  send: (client) =>
    client.gateway(
      '/user/verify',
      [['access_token', accessToken], ['vcode', vcode], device(client), ['lang', client.language]],
      read.anything,
    ),
});

export const resend = (accessToken: string): GatewayCall<unknown> => ({
  operation: 'resend',
  tag: 'resendVcodeResult',
  send: (client) => client.gateway('/user/resend', [['access_token', accessToken], device(client)], read.anything),
});

const login =
  (tag: string, success: number) =>
  (username: string, password: string): GatewayCall<string> => ({
    operation: 'login',
    tag,
    username,
    send: (client) =>
      client.gateway('/auth/login', [['username', username], ['password', password], device(client)], token, {
        accept: [success],
        mayRepeat: true,
      }),
  });

/** Gives the parent's platform token. */
export const loginParent = login('loginMain_login', 1);

/** Gives the platform token of a school account that has no family yet (210). With 1 it has one, and is refused. */
export const loginKid = login('loginResult', 210);

export const getUser = (accessToken: string): GatewayCall<PlatformUser> => ({
  operation: 'get',
  tag: 'getUserResult',
  send: (client) =>
    client.gateway(
      '/user/get',
      [['access_token', accessToken], device(client), ...localeAndPush(client)],
      platformUserRecord,
      { mayRepeat: true },
    ),
});

export interface Kid {
  first_name: string;
  sex: string;
  kid_token: string;
}

export const addMember = (accessToken: string, kid: Kid, familyId: Id): GatewayCall<unknown> => ({
  operation: 'addMember',
  tag: 'addMemberResult',
  send: (client) =>
    client.gateway(
      '/family/add_member',
      [
        ['access_token', accessToken],
        device(client),
        ['relation', 'CHILD'],
        ['first_name', kid.first_name],
        ['sex', kid.sex || 'M'],
        ['bg_id', kid.sex === 'F' ? 2 : 1],
        ['kid_token', kid.kid_token],
        ['family_id', familyId],
        ...localeAndPush(client),
      ],
      read.anything,
      { accept: [1, 24] },
    ),
});

/** Gives the platform token of another member of the family. */
export const swap = (accessToken: string, userId: Id): GatewayCall<string> => ({
  operation: 'swap',
  tag: 'swapMemberResult',
  send: (client) =>
    client.gateway(
      '/user/swap',
      [['access_token', accessToken], device(client), ['user_id', userId], ['password', '']],
      token,
      { mayRepeat: true },
    ),
});
