import Constants from 'expo-constants';

/** What `app.config.ts` gave for this build. */
export const appConfig: { extra?: object } | null = Constants.expoConfig;
