import type { ExpoConfig } from 'expo/config';
import { AndroidConfig, withAndroidManifest } from 'expo/config-plugins';

const notificationColour = 'com.google.firebase.messaging.default_notification_color';
const keepsOrientationLocks = 'android.window.PROPERTY_COMPAT_ALLOW_RESTRICTED_RESIZABILITY';

/**
 * What the app's manifest needs beyond the configuration: the schemes that it asks about before it opens another app,
 * picture in picture, tablets that stay upright, and its own notification colour in place of the white that the messaging library brings along.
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

    // expo-video's plugin would also claim background audio on iOS, where our players have no button for it.
    AndroidConfig.Manifest.getMainActivityOrThrow(mod.modResults).$['android:supportsPictureInPicture'] = 'true';

    const application = AndroidConfig.Manifest.getMainApplicationOrThrow(mod.modResults);
    // A later React Native would mirror the app on phones in Arabic, which nothing here is made for.
    Object.assign(application.$, { 'android:supportsRtl': 'false', 'tools:replace': 'android:supportsRtl' });
    // From Android 16 on a tablet would ignore every orientation lock.
    Object.assign(application, {
      property: [{ $: { 'android:name': keepsOrientationLocks, 'android:value': 'true' } }],
    });

    const colour = application['meta-data']?.find(({ $ }) => $['android:name'] === notificationColour);
    if (!colour) throw new Error(`The manifest has no ${notificationColour}: does expo-notifications still set it?`);
    Object.assign(colour.$, { 'tools:replace': 'android:resource' });
    return mod;
  });
}
