import { cpSync, mkdirSync, readFileSync, readdirSync, rmSync, symlinkSync } from 'node:fs';
import { join } from 'node:path';
import { buildHermesBundleAsync } from '@expo/metro-config/build/serializer/exportHermes';
import { expo } from '../app.json';
import { root, run } from './run';

const bundleFolder = join(root, 'dist', 'android');

/** Where `bundleAndroid` has put the app's JavaScript. */
export function androidScript() {
  const scripts = join(bundleFolder, '_expo', 'static', 'js', 'android');
  return join(scripts, readdirSync(scripts)[0]!);
}

/** Bundles the phone app as Gradle does: what the phone's engine compiles, still readable. */
export function bundleAndroid() {
  const args = ['export', '--platform', 'android', '--no-bytecode', '--no-minify'];
  return run('expo', [...args, '--output-dir', bundleFolder]);
}

/** All that the release build's own check lets pass as `domain` in the data extraction rules. */
const FOLDERS = ['root', 'file', 'database', 'sharedpref', 'external'];

/** Makes sure that the phone's engine can compile the app. */
export async function checkAndroidBundle() {
  const result = await bundleAndroid();
  if (!result.ok) return result;

  const code = readFileSync(androidScript(), 'utf8');
  if (code.includes('ExpoFetchModule')) {
    return {
      ok: false,
      output: "The toolkit's fetch is back: metro.config.js says why it must go.",
    };
  }
  try {
    const options = { projectRoot: root, filename: 'the app', map: null, minify: true };
    await buildHermesBundleAsync({ ...options, code });
    return result;
  } catch (error) {
    return { ok: false, output: String(error) };
  }
}

/** A package with native code goes into the app once: Gradle would take the copy at the top for all. */
async function checkNativePackages() {
  const result = await run('expo-modules-autolinking', ['verify', '--platform', 'android']);
  // It ends well whatever it finds.
  return { ...result, ok: result.ok && result.output.includes('Everything is fine') };
}

/** Generates the Android project from a copy, since the generator also rewrites package.json. */
export async function checkAndroidProject() {
  const packages = await checkNativePackages();
  if (!packages.ok) return packages;

  const copy = join(root, '.cache', `android-project-${process.pid}`);
  rmSync(copy, { recursive: true, force: true });
  mkdirSync(copy, { recursive: true });
  try {
    for (const name of ['package.json', 'app.json', 'plugins', 'src/logo', 'index.ts']) {
      cpSync(join(root, name), join(copy, name), { recursive: true });
    }
    symlinkSync(join(root, 'node_modules'), join(copy, 'node_modules'));
    const args = ['prebuild', '--platform', 'android', '--no-install'];
    const result = await run('expo', args, { cwd: copy });
    if (!result.ok) return result;

    const app = join(copy, 'android/app');
    const read = (...path: string[]) => readFileSync(join(app, ...path), 'utf8');
    const activity = read('src/main/java', ...expo.android.package.split('.'), 'MainActivity.kt');
    const component = /getMainComponentName\(\)[^"]*"([^"]*)"/.exec(activity)?.[1];
    const manifest = read('src/main/AndroidManifest.xml');
    const rules = /android:dataExtractionRules="@xml\/(\w+)"/.exec(manifest)?.[1];
    const extraction = rules ? read('src/main/res/xml', `${rules}.xml`) : '';
    const transfer = extraction.split('<device-transfer>')[1];
    const named = [...extraction.matchAll(/domain="([^"]*)"/g)].map(([, folder]) => folder!);
    const refused = [...new Set(named)].filter((folder) => !FOLDERS.includes(folder));

    const demands: [holds: boolean, otherwise: string][] = [
      [
        component === expo.name,
        `The activity opens "${component}", the app registers "${expo.name}".`,
      ],
      [
        manifest.includes('android:allowBackup="false"'),
        "The phone's backup would copy answers and the session's cookie.",
      ],
      [
        FOLDERS.every((folder) => transfer?.includes(`<exclude domain="${folder}"`)),
        "A new phone would take over answers and the session's cookie.",
      ],
      [
        refused.length === 0,
        `A release build is refused for these domains in ${rules}.xml: ${refused.join(', ')}.`,
      ],
      [
        /BundleHermesCTask\)[^}]*upToDateWhen \{ false \}/.test(read('build.gradle')),
        "A release would keep the last one's address of the service.",
      ],
    ];
    const broken = demands.filter(([holds]) => !holds).map(([, otherwise]) => otherwise);
    if (broken.length > 0) return { ok: false, output: broken.join('\n') };
    return result;
  } finally {
    rmSync(copy, { recursive: true, force: true });
  }
}
