import type { AppStateName } from '../../platform/appState';
import { refreshMember } from '../account/refreshMember';
import { completeRegistration } from '../account/registerDevice';
import type { AppHandle } from '../contract';
import { refreshScreens } from '../refresh';
import { whenStarted } from './whenStarted';

/**
 * Follows the app between foreground and background. When it comes back, it looks what has happened meanwhile; when no
 * screen was ever measured, it starts anew.
 */
export async function appStateChanged(app: AppHandle, appState: AppStateName, startAnew: () => void): Promise<void> {
  const { appState: before } = app.state;
  // A busy phone tells of the return before a merge would be in place.
  if (appState === 'background') app.write({ appState });
  await app.mergeAsync({ appState });
  if (before !== 'background' || appState !== 'active') return;

  const { canInitNavigator, screenWidth, currentScreen, references } = app.state;
  if (canInitNavigator && screenWidth === 0) {
    await app.mergeAsync({ canInitNavigator: false });
    return startAnew();
  }

  void whenStarted(app).then(() => app._getDeliveredNotification());
  if (currentScreen === 'Login') {
    app.merge({ syncAccountRequired: true }, () => references.Router?._getAsyncStorage());
  }
  refreshScreens();
  void refreshMember(app);
  void completeRegistration(app);
  app._checkNotificationStatus();
}
