import { type ApiResponse, isLost, logResponse } from '../api';
import { sameId } from '../lib/sameId';
import type { Client, PlatformUser } from '../shell';
import type { ToastKind } from '../ui';
import type { Credentials, PlatformPhone } from './calls';
import { addToFamily, notInAFamily, platformLogin, platformUser } from './calls';
import type { bindPack } from './texts/platform';

export interface Outcome {
  kind: ToastKind;
  text: keyof (typeof bindPack)['zh'];
}

const failed = (text: Outcome['text']): Outcome => ({ kind: 'error', text });

export interface Binding {
  client: Client;
  phone: PlatformPhone;
  child: Credentials;
  parent: Credentials;
  /** The screen has closed: nothing more is sent. */
  isStale: () => boolean;
}

/**
 * Binds a child's account to the family of a parent's account on the kindergarten platform: signs both in, reads both
 * records, adds the child. Each step waits for the one before; the first that fails ends the run. The outcome is null when
 * nothing tells whether the child has been added.
 */
export async function bindChild({ client, phone, child, parent, isStale }: Binding): Promise<Outcome | null> {
  const step = async <Data>(name: string, request: Promise<ApiResponse<Data>>): Promise<ApiResponse<Data>> => {
    const response = await request;
    logResponse(`${name}Result`, response);
    return isStale() ? { ok: false, reason: 'noConnection' } : response;
  };

  const kidLogin = await step('loginKid', platformLogin(client, phone, child, [notInAFamily, 1]));
  if (!kidLogin.ok) return failed('loginKidFetchError');
  // It is another family's, unless an earlier addition, which got no response, has arrived.
  const isBound = kidLogin.result !== notInAFamily;
  const failedAt = (text: Outcome['text']) => failed(isBound ? 'kidAlreadyBeenBinded' : text);

  const kid = await step('getKid', platformUser(client.with({ platformToken: kidLogin.data }), phone));
  if (!kid.ok) return failedAt('getKidFetchError');

  const parentLogin = await step('loginParent', platformLogin(client, phone, parent, [1]));
  if (!parentLogin.ok) return failedAt('loginParentFetchError');
  const asParent = client.with({ platformToken: parentLogin.data });

  const parentUser = await step('getParent', platformUser(asParent, phone));
  if (!parentUser.ok) return failedAt('getParentFetchError');
  const hasJoined = ({ family }: PlatformUser) =>
    family.some(({ permit_kid }) => sameId(permit_kid, kid.data.token_uid));
  if (hasJoined(parentUser.data)) return { kind: isBound ? 'success' : 'info', text: 'kidJoinedAlready' };
  const familyId = parentUser.data.family[0]?.family_id;
  if (isBound || !familyId) return failedAt('addKidFetchError');

  const added = await step('addKid', addToFamily(asParent, phone, { ...kid.data, token: kidLogin.data }, familyId));
  const isUnknown = isLost(added) && !isStale();
  const family = isUnknown ? await step('getParent', platformUser(asParent, phone)) : undefined;
  if (family && !family.ok) return null;
  return added.ok || (family && hasJoined(family.data))
    ? { kind: 'success', text: 'addKidSuccess' }
    : failed('addKidFetchError');
}
