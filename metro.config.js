const { getConfig } = require('expo/config');
const { getDefaultConfig } = require('expo/metro-config');

const config = getDefaultConfig(__dirname);

// The app's configuration, and with it the settings, is built in: another one makes what is cached worthless.
config.cacheVersion = JSON.stringify(getConfig(__dirname).exp);

// SQLite in the browser is a WebAssembly file.
config.resolver.assetExts.push('wasm');

// A module runs when it is first used, so that start-up loads only the first screens.
config.transformer.getTransformOptions = async () => ({
  transform: { experimentalImportSupport: false, inlineRequires: true },
});

module.exports = config;
