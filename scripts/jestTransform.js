const through = require('./through');

const { createTransformer } = through('jest-expo')('babel-jest').default;

// As in the app, a module runs when it is first used: a rule can import from an index without loading device libraries.
module.exports = createTransformer({
  presets: [['babel-preset-expo', { lazyImports: () => true }]],
});
