const { withMainActivity } = require('expo/config-plugins');

/** The generated activity looks for a component called "main"; ours is registered under the app's name. */
module.exports = (config) =>
  withMainActivity(config, (mod) => {
    const source = mod.modResults.contents;
    const renamed = source.replace(/(getMainComponentName\(\)[^"]*)"main"/, `$1"${config.name}"`);
    if (renamed === source) throw new Error('MainActivity no longer names its component "main"');
    mod.modResults.contents = renamed;
    return mod;
  });
