/** The app's version, which stands nowhere else. docs/editions.md says what to raise for a release. */
export const version = '6.7.05';

/** Tells the builds of a version apart: Apple's build number, and Google's version code, a whole number. */
export const build = { ios: '1.0', android: '675' };
