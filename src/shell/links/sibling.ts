import { fillIn } from '../../lib/languages';
import { isRegionCode } from '../../lib/regions';
import { sameId } from '../../lib/sameId';
import { wait } from '../../lib/wait';
import { keyValueStore } from '../../platform/keyValueStore';
import { links } from '../../platform/links';
import { showMessage } from '../../ui/alert';
import { showToast } from '../../ui/toast';
import { accountStep, beginAccountChange } from '../account/accountChange';
import { holdBusy } from '../busy';
import { getKidToken, getUser } from '../calls';
import { clientOf } from '../client';
import type { AppHandle } from '../contract';
import { prompt } from '../notifications/prompt';
import type { FamilySession } from '../records';
import { takeOver } from '../startup/decision';
import { checkMember } from '../startup/memberCheck';
import { _checkConfig } from '../startup/versionCheck';
import { storedKeys } from '../storedKeys';
import { langPack } from '../texts';
import { unlessUnsent } from '../unsent';
import type { HandOver } from './forms';

/** Offers to go on as the member whom a sibling app hands over. */
export function offerHandOver(app: AppHandle, handOver: HandOver): void {
  const { asyncStorage, language } = app.state;
  const { message, doYouSwapAccount, alreadySync, yes, no, iGotIt } = langPack[language];
  if (sameId(asyncStorage.id, handOver.userId)) {
    return prompt(app, message, alreadySync, [{ text: iGotIt }]);
  }
  prompt(app, message, fillIn(doYouSwapAccount, { userName: handOver.name }), [
    { text: yes, onPress: () => void unlessUnsent(app, () => signInAs(app, handOver)) },
    { text: no },
  ]);
}

/** Signs out and in again as the member handed over, once the back end has taken the token: else nothing changes. */
async function signInAs(app: AppHandle, { token, deviceId, region, lang }: HandOver): Promise<void> {
  if (!app.state.references.Router) return;
  const { client, isStale, whileBusy } = accountStep(app);
  const there = client.with({ region: isRegionCode(region) ? region : client.region });
  const response = await whileBusy(() => getKidToken(there, token, deviceId));
  if (isStale()) return;
  if (!response.ok) {
    const { message, switchFailed, iGotIt } = langPack[app.state.language];
    return showMessage(message, switchFailed, iGotIt);
  }
  app._globalLogout(() => {
    void takeOver(app, { region, language: lang }).then(async () => {
      app.state.navigator?.navigate('Router', {});
      const change = beginAccountChange(app, 'signIn');
      await _checkConfig(app);
      return checkMember(change, response.data);
    });
  });
}

/** The sibling kindergarten app asks for this app's login: says so in a toast, then replies. */
export async function askForReply(app: AppHandle): Promise<void> {
  const release = holdBusy(app);
  await wait(1000);
  const text = langPack[app.state.language].replyCounterApp;
  const onHide = () => {
    app._replyTamsaPlumo();
    release();
  };
  showToast({ kind: 'info', text, duration: 2500, onHide });
}

interface StoredLogin {
  token: string;
  region: string;
  language: string;
}

async function storedLogin(): Promise<StoredLogin | null> {
  const read = (key: string) => keyValueStore.getItem(key).catch(() => null);
  const token = await read(storedKeys.token);
  const region = await read(storedKeys.region);
  const language = await read(storedKeys.language);
  return token && region && language ? { token, region, language } : null;
}

/** Hands the stored login to the sibling kindergarten app when the person agrees, or tells it that there is none. */
export async function replyToSibling(app: AppHandle): Promise<void> {
  const client = clientOf(app);
  const release = holdBusy(app);
  const reply = async (link: string) => {
    release();
    // Without the sibling app there is nobody to tell.
    await links.open(`tamsaplumo://${link}`).catch(() => undefined);
  };
  const refuse = () => void reply('replyfromtamsafamily?token=none');

  const login = await storedLogin();
  if (!login) return refuse();
  const response = await getUser(client.with({ token: login.token }));
  if (!response.ok || !client.isCurrent()) return refuse();

  const member = response.data;
  const { message, doYouAuthorize, notYetRegistered, yes, no, iGotIt } = langPack[app.state.language];
  const names = { userName: member.name, userAccPassport: member.acc_passport };
  if (!member.userAccEmail) {
    return showMessage(message, fillIn(notYetRegistered, names), iGotIt, refuse);
  }
  const agree = () => (client.isCurrent() ? void reply(loginLink(login, member, app.state.uniqueId)) : refuse());
  app._alert(message, fillIn(doYouAuthorize, names), [
    { text: yes, onPress: agree },
    { text: no, onPress: refuse },
  ]);
}

/** A login for a sibling app, without its scheme. Token, region and language go as they are: it expects them so. */
export function loginLink({ token, region, language }: StoredLogin, member: FamilySession, uniqueId: string): string {
  const name = `${encodeURI(member.name)}(${member.acc_passport})`;
  const parts = [`token=${token}`, `deviceId=${uniqueId}`, `region=${region}`, `lang=${language}`, `name=${name}`];
  return `callfromtamsafamily?${parts.join('&')}&userId=${member.id}`;
}
