/** The build puts the text here, as it does for expo-constants, whose module system the first screen doesn't need. */
export const appConfig = JSON.parse(process.env.APP_MANIFEST!) as { extra?: object } | null;
