import { databases } from '../platform/database';
import { keyValueStore } from '../platform/keyValueStore';
import { rnLog } from '../platform/log';
import { ownerCheck } from '../platform/ownerCheck';
import { system } from '../platform/system';
import { confirmOwner, type RootState, storedKeys } from '../shell';
import { showAlert } from '../ui';
import { biometryNames } from './biometryNames';
import { langPackExt } from './texts';

/**
 * The signature safeguard: while it is on, a notice is signed only by the phone's owner, and not by a child who plays
 * with the phone. One switch serves the whole device; nothing but its stored value decides.
 */
export interface SafeguardState {
  /** The switch's position. */
  laEnabled: boolean;
  /** Whether the phone has biometry; without it there is no switch. */
  switchEnabled: boolean;
  /** What the phone calls its biometry. */
  laType: string;
}

type Show = (change: Partial<SafeguardState>) => void;

const store = (on: boolean) => void keyValueStore.setItem(storedKeys.laEnabled, String(on)).catch(() => undefined);

const openTable = () => databases.open('tamsa.db');

/** The database holds a copy of the switch. The app itself goes by the stored value alone. */
export async function createTable(): Promise<void> {
  const database = await openTable().catch(() => undefined);
  await database?.run('CREATE TABLE IF NOT EXISTS LAENABLED (enabled TEXT PRIMARY KEY)').catch(() => undefined);
}

async function writeTable(on: boolean): Promise<void> {
  const database = await openTable();
  await database.runAll([['DELETE FROM LAENABLED'], ['INSERT INTO LAENABLED VALUES(?)', on ? 'YES' : 'NO']]);
}

/** Names the phone's biometry beside the switch, or takes the switch away. */
export async function nameBiometry({ language }: Pick<RootState, 'language'>, show: Show): Promise<void> {
  const kind = await ownerCheck.biometry().catch(() => null);
  if (kind) show({ laType: biometryNames[language].onSwitch[kind][system.os] });
  else show({ switchEnabled: false, laEnabled: false });
}

let isAsking = false;

/** Sets the switch as it is stored. Where nothing was ever decided, it asks once whether to turn it on. */
export async function readSafeguard(
  { language }: Pick<RootState, 'language'>,
  show: Show,
  turnOn: () => void,
): Promise<void> {
  const stored = await keyValueStore.getItem(storedKeys.laEnabled).catch(() => 'false');
  if (stored !== null) return show({ laEnabled: stored === 'true' });

  const kind = await ownerCheck.biometry().catch(() => null);
  if (!kind) {
    rnLog('laEnabled', 'no biometry');
    show({ switchEnabled: false, laEnabled: false });
    return store(false);
  }
  if (isAsking) return;
  isAsking = true;
  const decide = (on: boolean) => {
    isAsking = false;
    show({ laEnabled: on });
    store(on);
    if (on) turnOn();
  };
  const { alertTitle, alertMessage, alertButton } = langPackExt[language];
  const biometry = biometryNames[language].inQuestion[kind][system.os];
  showAlert({
    title: alertTitle.signProtection,
    message: alertMessage.signProtection1 + biometry + alertMessage.signProtection2,
    buttons: [
      { text: alertButton.activateNow, onPress: () => decide(true) },
      { text: alertButton.notNow, onPress: () => decide(false) },
    ],
  });
}

/** Moves the switch and asks the owner for their proof; without it the switch goes back. */
export async function turnSafeguard(
  root: Pick<RootState, 'appTitles' | 'appType' | 'language'>,
  on: boolean,
  show: Show,
): Promise<void> {
  show({ laEnabled: on });
  const kind = await ownerCheck.biometry().catch(() => null);
  const proof = kind ? await confirmOwner(root) : 'NOT_AVAILABLE';
  if (proof !== 'passed') rnLog('laEnabled', proof);
  const stays = proof === 'passed' ? on : !on;
  show({ laEnabled: stays });
  store(stays);
  await writeTable(stays).catch(() => undefined);
}
