const { mkdirSync, writeFileSync } = require('node:fs');
const { join } = require('node:path');
const { AndroidConfig, withAndroidManifest, withDangerousMod } = require('expo/config-plugins');

// Android walks through each of these folders by itself: leaving out "root" covers none of the others.
// Android knows more of them, but a release build is refused for any other name.
const nothing = ['root', 'file', 'database', 'sharedpref', 'external']
  .map((folder) => `    <exclude domain="${folder}" path="." />\n`)
  .join('');
const RULES = `<?xml version="1.0" encoding="utf-8"?>
<data-extraction-rules>
  <cloud-backup>
${nothing}  </cloud-backup>
  <device-transfer>
${nothing}  </device-transfer>
</data-extraction-rules>
`;

/**
 * From Android 12 on, `allowBackup` no longer keeps a new phone from taking over the old one's files:
 * the session would go along, and answers not yet sent would wait on both.
 */
module.exports = (config) =>
  withDangerousMod(
    withAndroidManifest(config, (mod) => {
      const application = AndroidConfig.Manifest.getMainApplicationOrThrow(mod.modResults);
      application.$['android:dataExtractionRules'] = '@xml/data_extraction_rules';
      return mod;
    }),
    [
      'android',
      (mod) => {
        const folder = join(mod.modRequest.platformProjectRoot, 'app/src/main/res/xml');
        mkdirSync(folder, { recursive: true });
        writeFileSync(join(folder, 'data_extraction_rules.xml'), RULES);
        return mod;
      },
    ],
  );
