/** React Native for Web's components load when first used, as React Native's do: its `Animated` imports every list. */
const isWebComponent = (path) => /\/exports\/[A-Z]/.test(path);

module.exports = (api) => {
  api.cache(true);
  return { presets: [['babel-preset-expo', { web: { lazyImports: isWebComponent } }]] };
};
