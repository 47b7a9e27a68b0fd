import type { ApiResponse, Gateway } from '../api';
import { logResponse } from '../api';
import type { ToastKind } from '../ui';
import type { Credentials, PlatformFields } from './calls';
import { addToFamily, platformLogin, platformUser } from './calls';
import type { bindPack } from './texts/platform';

/** The account signs in, but belongs to no family yet. */
const notInAFamily = 210;

export interface Outcome {
  kind: ToastKind;
  text: keyof (typeof bindPack)['zh'];
}

const failed = (text: Outcome['text']): Outcome => ({ kind: 'error', text });

export interface Binding {
  gateway: Gateway;
  phone: PlatformFields;
  child: Credentials;
  parent: Credentials;
  /** The person has left: nothing more is sent. */
  isLeft: () => boolean;
}

/**
 * Binds a child's account to the family of a parent's account on the kindergarten platform: signs both in, reads both
 * records, adds the child. Each step waits for the one before; the first that fails ends the run.
 */
export async function bindChild({ gateway, phone, child, parent, isLeft }: Binding): Promise<Outcome> {
  const step = async <Data>(name: string, request: Promise<ApiResponse<Data>>): Promise<ApiResponse<Data>> => {
    const answer = await request;
    logResponse(`${name}Result`, answer);
    return isLeft() ? { ok: false, reason: 'noConnection' } : answer;
  };

  const kidLogin = await step('loginKid', platformLogin(gateway, child, phone));
  if (kidLogin.ok) return failed('kidAlreadyBeenBinded');
  if (kidLogin.reason !== 'refused' || kidLogin.result !== notInAFamily) return failed('loginKidFetchError');
  const kidToken = String(kidLogin.whole.data);

  const kid = await step('getKid', platformUser(gateway, kidToken, phone));
  if (!kid.ok || !kid.data) return failed('getKidFetchError');

  const parentLogin = await step('loginParent', platformLogin(gateway, parent, phone));
  if (!parentLogin.ok) return failed('loginParentFetchError');

  const parentUser = await step('getParent', platformUser(gateway, parentLogin.data, phone));
  if (!parentUser.ok || !parentUser.data) return failed('getParentFetchError');
  const family = parentUser.data.family ?? [];
  const isKid = (id: string | null | undefined) => id != null && String(id) === String(kid.data.token_uid);
  if (family.some(({ permit_kid }) => isKid(permit_kid))) return { kind: 'info', text: 'kidJoinedAlready' };
  const familyId = family[0]?.family_id;
  if (!familyId) return failed('addKidFetchError');

  const { name, sex } = kid.data;
  const added = await step(
    'addKid',
    addToFamily(gateway, parentLogin.data, { token: kidToken, name, sex }, familyId, phone),
  );
  return added.ok ? { kind: 'success', text: 'addKidSuccess' } : failed('addKidFetchError');
}
