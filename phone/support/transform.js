const through = require('../../scripts/through');

const { createTransformer } = through('jest-expo')('babel-jest').default;
const { inlineRequiresPlugin } = through('expo')('@expo/metro/metro-transform-plugins');

// As Metro does for the app (`inlineRequires`): a module runs when it is first used. Presets run last to first.
module.exports = {
  createTransformer: (options) =>
    createTransformer({
      ...options,
      configFile: false,
      presets: [{ plugins: [inlineRequiresPlugin] }, 'babel-preset-expo'],
    }),
};
