import type { ExpoConfig } from 'expo/config';
import { AndroidConfig, withAndroidManifest } from 'expo/config-plugins';

const notificationColour = 'com.google.firebase.messaging.default_notification_color';

/**
 * What the app's manifest needs beyond the configuration: the schemes that it asks about before it opens another app,
 * and its own notification colour in place of the white that the messaging library brings along.
 */
export function withAndroidManifestDetails(config: ExpoConfig, { schemes }: { schemes: string[] }): ExpoConfig {
  return withAndroidManifest(config, (mod) => {
    const { manifest } = AndroidConfig.Manifest.ensureToolsAvailable(mod.modResults);
    manifest.queries = [
      ...(manifest.queries ?? []),
      {
        intent: schemes.map((scheme) => ({
          action: [{ $: { 'android:name': 'android.intent.action.VIEW' } }],
          data: [{ $: { 'android:scheme': scheme } }],
        })),
      },
    ];

    const application = AndroidConfig.Manifest.getMainApplicationOrThrow(mod.modResults);
    const colour = application['meta-data']?.find(({ $ }) => $['android:name'] === notificationColour);
    if (!colour) throw new Error(`The manifest has no ${notificationColour}: does expo-notifications still set it?`);
    Object.assign(colour.$, { 'tools:replace': 'android:resource' });
    return mod;
  });
}
