import type { ApiResult } from '../../api';
import { isRegionCode } from '../../lib/regions';
import { genAccessToken, getKidToken, platformUser } from '../calls';
import type { Client } from '../client';
import type { PlatformUser } from '../records';
import type { AccountChange } from './accountChange';

export interface PlatformLogin {
  token: string;
  user: PlatformUser;
}

/** The person's platform record for a platform token; null when it can't be had. */
export async function platformLoginOf(change: AccountChange, token: string): Promise<PlatformLogin | null> {
  const response = await change.whileBusy(() => platformUser(change.client.with({ platformToken: token })));
  return response.ok && !change.isStale() ? { token, user: response.data } : null;
}

/** Turns a family token into a platform token and the platform's record of the person; null when that fails. */
export async function convertToPlatform(change: AccountChange, familyToken: string): Promise<PlatformLogin | null> {
  const response = await genAccessToken(change.client.with({ token: familyToken }));
  return response.ok && !change.isStale() ? platformLoginOf(change, response.data) : null;
}

/**
 * The member's platform token alone. `failure` gets the refusal, or nothing when there was no response or the member is
 * no longer signed in.
 */
export async function requestPlatformToken(
  client: Client,
  success: (response: ApiResult) => void,
  failure: (response?: ApiResult) => void,
): Promise<void> {
  const response = await genAccessToken(client);
  if (!client.isCurrent()) failure();
  else if (response.ok) success(response.whole);
  else failure(response.whole);
}

/** Whether a sibling app's token can be exchanged. */
export async function requestFamilyToken(
  client: Client,
  token: string,
  region: string,
  deviceId: string,
): Promise<boolean> {
  return (await getKidToken(isRegionCode(region) ? client.with({ region }) : client, token, deviceId)).ok;
}
