import { dateText } from '../../lib/dates';
import type { AppStateName } from '../../platform/appState';
import { nativeEvents } from '../../platform/nativeEvents';
import type { AppHandle } from '../contract';
import { countDelivered } from './receive';
import { whenStarted } from './whenStarted';

/**
 * Follows the app between foreground and background. When it comes back on the day on which it left, it looks what has
 * happened meanwhile, and on another day only which class messages have; when no screen was ever measured, it starts anew.
 */
export async function appStateChanged(app: AppHandle, appState: AppStateName, startAnew: () => void): Promise<void> {
  const { appState: before, appStartUpDate } = app.state;
  const today = dateText(new Date());
  await app.mergeAsync({ appState, appStartUpDate: today });
  if (before !== 'background' || appState !== 'active') return;
  if (appStartUpDate !== today) return void whenStarted(app).then(() => countDelivered(app));

  const { canInitNavigator, screenWidth, currentScreen, references } = app.state;
  if (canInitNavigator && screenWidth === 0) {
    await app.mergeAsync({ canInitNavigator: false });
    return startAnew();
  }

  void whenStarted(app).then(() => app._getDeliveredNotification());
  if (currentScreen === 'Login') {
    app.merge({ syncAccountRequired: true }, () => references.Router?._getAsyncStorage());
  }
  if (currentScreen === 'NewNoticeList' || currentScreen === 'NewNoticeContent') {
    nativeEvents.emit('reloadNoticeViews', 'Nothing');
  }
  app._checkNotificationStatus();
}
