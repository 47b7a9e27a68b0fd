import { keyValueStore } from '../../platform/keyValueStore';
import type { AppHandle } from '../contract';
import { langPack } from '../texts';

const silencedKey = 'dontRemindNoAPNAgain';

/** Says that no notifications will arrive, unless the person has asked not to be told again. */
export async function tellNoToken(
  app: AppHandle,
  warning: string = langPack[app.state.language].cannotGetToken,
): Promise<void> {
  const silenced = await keyValueStore.getItem(silencedKey).catch(() => null);
  if (silenced !== null) return;
  const { message, iGotIt, dontRemindNoAPNAgain } = langPack[app.state.language];
  const tellAgain = await new Promise<boolean>((resolve) =>
    app._alert(message, warning, [
      { text: iGotIt, onPress: () => resolve(true) },
      { text: dontRemindNoAPNAgain, onPress: () => resolve(false) },
    ]),
  );
  if (!tellAgain) await keyValueStore.setItem(silencedKey, 'YES').catch(() => undefined);
}
