/** Rules run in plain Node; only `*.native.test.tsx` pays for React Native. */
module.exports = {
  projects: [
    {
      displayName: 'rules',
      testEnvironment: 'node',
      testMatch: ['<rootDir>/{src,school,settings}/**/*.test.ts'],
      transform: { '\\.[jt]sx?$': '<rootDir>/scripts/jestTransform.js' },
      transformIgnorePatterns: ['node_modules/(?!(@noble)/)'],
      moduleNameMapper: { '^react-native$': 'react-native-web', '\\.png$': '<rootDir>/assets/picture.js' },
    },
  ],
};
