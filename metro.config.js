const { getDefaultConfig } = require('expo/metro-config');
const { withUniwindConfig } = require('uniwind/metro');
require('./scripts/pageScripts');

// On a phone, the toolkit's own fetch reads answers through a decoder written in JavaScript, and now and
// then breaks a large one. This keeps React Native's.
process.env.EXPO_PUBLIC_USE_RN_FETCH = '1';

const config = getDefaultConfig(__dirname);
// Settings become part of the modules: kept ones would bring the last build's address of the service.
config.cacheVersion = JSON.stringify(
  Object.entries(process.env)
    .filter(([name]) => name.startsWith('EXPO_PUBLIC_'))
    .sort(),
);
// A module runs when it is first used: at the start, on a slow phone, every one that needn't counts.
config.transformer.getTransformOptions = async () => ({
  transform: { experimentalImportSupport: false, inlineRequires: true },
});

// Otherwise each of these is there twice: the store's own imports find another format than ours.
const STORE_LIBRARIES = /^(@reduxjs\/toolkit|immer|reselect|redux|redux-thunk)(\/|$)/;
config.resolver.resolveRequest = (context, name, platform) =>
  context.resolveRequest(
    STORE_LIBRARIES.test(name) ? { ...context, isESMImport: true } : context,
    // The styling package parses colours with it, which only a phone needs.
    name === 'culori' && platform === 'web' ? `${__dirname}/src/platform/colorParser.web` : name,
    platform,
  );

module.exports = withUniwindConfig(config, {
  cssEntryFile: './src/global.css',
  dtsFile: './src/uniwind-types.d.ts',
});
