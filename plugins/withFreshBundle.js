const { withAppBuildGradle } = require('expo/config-plugins');

const RULE = `
tasks.withType(com.facebook.react.tasks.BundleHermesCTask).configureEach {
    outputs.upToDateWhen { false }
}
`;

/**
 * Gradle bundles anew only after a change of a script. With another address of the service, another
 * style sheet or picture, a release would hold what the last one held.
 */
module.exports = (config) =>
  withAppBuildGradle(config, (mod) => {
    if (!mod.modResults.contents.includes(RULE)) mod.modResults.contents += RULE;
    return mod;
  });
