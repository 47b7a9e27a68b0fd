/** Rules run in plain Node. */
const rules = {
  displayName: 'rules',
  testEnvironment: 'node',
  testMatch: ['<rootDir>/{src,school,settings,lint}/**/*.test.ts'],
  transform: { '\\.[jt]sx?$': '<rootDir>/scripts/jestTransform.js' },
  transformIgnorePatterns: ['node_modules/(?!(@noble)/)'],
  moduleNameMapper: {
    '^react-native$': 'react-native-web',
    '^expo-network$': '<rootDir>/scripts/expoNetworkInNode.js',
    '\\.png$': '<rootDir>/assets/picture.js',
  },
};

const appSource = `^${__dirname.replace(/[^\w/]/g, '\\$&')}/src/.+\\.tsx?$`;

/** The app as one system runs it: the libraries' own JavaScript over stand-ins for their native halves. */
function phone(os) {
  const { watchPlugins: _, ...preset } = require(`jest-expo/${os}/jest-preset`);
  const [, babelOptions] = preset.transform['\\.[jt]sx?$'];
  return {
    ...preset,
    displayName: os,
    testMatch: ['<rootDir>/phone/*.test.ts'],
    resolver: '<rootDir>/phone/support/resolver.js',
    setupFiles: [...preset.setupFiles, '<rootDir>/phone/support/setup.ts'],
    transform: {
      [appSource]: ['<rootDir>/phone/support/transform.js', babelOptions],
      ...preset.transform,
    },
    transformIgnorePatterns: [
      '/node_modules/(?!(react-native|@react-native|expo|@expo|@react-navigation|standard-navigation|nitro-core|@noble))',
      ...preset.transformIgnorePatterns.slice(1),
    ],
  };
}

module.exports = {
  projects: [rules, phone('android'), phone('ios')],
  // The first school of a file loads, and on a fresh machine compiles, all its slices and calls within that test.
  testTimeout: 60_000,
};
