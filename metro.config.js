const { getDefaultConfig } = require('expo/metro-config');
const { withUniwindConfig } = require('uniwind/metro');
require('./scripts/pageScripts');

const config = getDefaultConfig(__dirname);
// A module runs when it is first used: at the start, on a slow phone, every one that needn't counts.
config.transformer.getTransformOptions = async () => ({
  transform: { experimentalImportSupport: false, inlineRequires: true },
});

// Otherwise each of these is there twice: the store's own imports find another format than ours.
const STORE_LIBRARIES = /^(@reduxjs\/toolkit|immer|reselect|redux|redux-thunk)(\/|$)/;
config.resolver.resolveRequest = (context, name, platform) =>
  context.resolveRequest(
    STORE_LIBRARIES.test(name) ? { ...context, isESMImport: true } : context,
    name,
    platform,
  );

module.exports = withUniwindConfig(config, {
  cssEntryFile: './src/global.css',
  dtsFile: './src/uniwind-types.d.ts',
});
