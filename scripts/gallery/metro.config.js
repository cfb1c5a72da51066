const { join } = require('path');
const { getDefaultConfig } = require('expo/metro-config');

const config = getDefaultConfig(__dirname);
// The packages and what is shown are the app's own.
config.watchFolders = [join(__dirname, '..', '..')];
module.exports = config;
