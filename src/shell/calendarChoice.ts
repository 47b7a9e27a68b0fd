import { keyValueStore } from '../platform/keyValueStore';
import type { RootAccess } from './contract';
import { storedKeys } from './storedKeys';

/** The route parameters of a screen with a calendar box above its list. */
export interface CalendarHostParams {
  /** The box is open. The home screen passes the stored choice. */
  displayCalendar?: boolean;
}

interface HostNavigation {
  readonly params: CalendarHostParams;
  setParams(params: CalendarHostParams): void;
}

/**
 * What the header's calendar toggle does: opens or folds this screen's box, and makes that the choice for every calendar
 * screen opened from now on, also after a restart. To fold the box for one visit only, set the parameter alone.
 */
export async function toggleCalendar(app: Pick<RootAccess, 'write'>, navigation: HostNavigation): Promise<void> {
  const displayCalendar = navigation.params.displayCalendar === false;
  navigation.setParams({ displayCalendar });
  try {
    await keyValueStore.setItem(storedKeys.hideCalendar, displayCalendar ? 'NO' : 'YES');
    app.write({ hideCalendar: !displayCalendar });
  } catch {
    // Not stored: the choice holds for this visit only.
  }
}
