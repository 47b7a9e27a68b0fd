import type { ExpoConfig } from 'expo/config';
import { withMainActivity } from 'expo/config-plugins';
import { replaceOnce } from './replaceOnce';

const create = '    super.onCreate(null)\n';
const activity = 'class MainActivity : ReactActivity() {\n';

/** Android opens a window anew, and one from the list of recent apps, with the intent that started the app long ago. */
const dropOld = `    val isRecent = (intent.flags and android.content.Intent.FLAG_ACTIVITY_LAUNCHED_FROM_HISTORY) != 0
    if (savedInstanceState != null || isRecent) setIntent(android.content.Intent())
`;

/**
 * One that comes before the scripts run reaches nobody: when they start, they ask the window for it. That of the app's icon
 * says nothing, and must not take another's place.
 */
const keepNew = `  override fun onNewIntent(intent: android.content.Intent) {
    if (intent.extras != null || intent.data != null) setIntent(intent)
    super.onNewIntent(intent)
  }

`;

/** Lets the app find the notification or the link that was tapped, however Android starts it. */
export function withIntents(config: ExpoConfig): ExpoConfig {
  return withMainActivity(config, (mod) => {
    const dropping = replaceOnce(mod.modResults.contents, create, dropOld + create);
    mod.modResults.contents = replaceOnce(dropping, activity, activity + keepNew);
    return mod;
  });
}
