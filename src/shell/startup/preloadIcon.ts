import { preloadPicture } from '../../platform/ownPicture';
import { settings } from '../../platform/settings';
import { system } from '../../platform/system';
import { editionIcons } from '../../ui/editionPictures';
import { chooseEdition } from '../editions';

/** The first screen's icon is on its way while the app renders for the first time. */
export function preloadIcon(): void {
  preloadPicture(() => editionIcons[chooseEdition(system, settings.bundleId).appType]);
}
