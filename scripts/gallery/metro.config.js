const { join } = require('path');
const { getDefaultConfig } = require('expo/metro-config');
const { withUniwindConfig } = require('uniwind/metro');
require('../pageScripts');

const config = getDefaultConfig(__dirname);
// The packages and what is shown are the app's own.
config.watchFolders = [join(__dirname, '..', '..')];
module.exports = withUniwindConfig(config, {
  cssEntryFile: '../../src/global.css',
  dtsFile: '../../src/uniwind-types.d.ts',
});
