// As in the app, a module runs when it is first used: a rule can import from an index without loading device libraries.
module.exports = require('babel-jest').default.createTransformer({
  presets: [['babel-preset-expo', { lazyImports: () => true }]],
});
