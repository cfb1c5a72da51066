const { join } = require('path');
const { getDefaultConfig } = require('expo/metro-config');
const { withUniwindConfig } = require('uniwind/metro');
const { transformer } = require('../../metro.config');

const config = getDefaultConfig(__dirname);
config.transformer.getTransformOptions = transformer.getTransformOptions;
// The packages and the theme are the app's own.
config.watchFolders = [join(__dirname, '..', '..')];
module.exports = withUniwindConfig(config, {
  cssEntryFile: './global.css',
  dtsFile: '../../.cache/empty-app-types.d.ts',
});
