import type { ApiResult } from '../../api';
import { isRegionCode } from '../../lib/regions';
import { familyHost, gatewayOf } from '../backEnds';
import { genAccessToken, getKidToken, platformUser } from '../calls';
import type { RootAccess } from '../contract';
import type { TamsaPlumoSession } from '../records';
import { stage } from '../startup/stages';

export interface PlatformLogin {
  token: string;
  user: TamsaPlumoSession;
}

/** The person's platform record for a platform token; nothing when it can't be had. */
export async function platformLoginOf(root: RootAccess, token: string): Promise<PlatformLogin | null> {
  const { language, region, deviceId } = root.state;
  const answer = await platformUser(gatewayOf(root.state), token, { language, region, deviceId });
  await root.mergeAsync({ isRefreshing: false });
  return answer.ok ? { token, user: answer.data } : null;
}

/** Turns a family token into a platform token and the platform's record of the person; nothing when it fails. */
export async function convertToPlatform(root: RootAccess, familyToken: string): Promise<PlatformLogin | null> {
  await stage(root, 'translateToken2');
  const { deviceId, language } = root.state;
  const answer = await genAccessToken(familyHost(root.state), familyToken, deviceId, language);
  await root.mergeAsync({ isRefreshing: answer.ok });
  return answer.ok ? platformLoginOf(root, answer.data) : null;
}

/** What `tamsaplumoAsyncStorage` becomes: the record with its token, or an empty one. */
export const platformSession = (login: PlatformLogin | null): TamsaPlumoSession =>
  login ? { ...login.user, familyToken: login.token } : {};

/** The current member's platform token alone. `failure` gets the refusal, or nothing when there was no answer. */
export async function requestPlatformToken(
  { state }: RootAccess,
  success: (answer: ApiResult) => void,
  failure: (answer?: ApiResult) => void,
): Promise<void> {
  const answer = await genAccessToken(
    familyHost(state),
    state.asyncStorage.access_token,
    state.deviceId,
    state.language,
  );
  if (answer.ok) success(answer.whole);
  else failure(answer.whole);
}

/** Asks whether a sibling app's token can be exchanged. */
export async function requestFamilyToken(
  { state }: RootAccess,
  token: string,
  region: string,
  deviceId: string,
): Promise<boolean> {
  const host = familyHost(state, isRegionCode(region) ? region : state.region);
  return (await getKidToken(host, token, deviceId)).ok;
}
