import { cpSync, mkdirSync, readFileSync, readdirSync, rmSync, symlinkSync } from 'node:fs';
import { join } from 'node:path';
import { expo } from '../app.json';
import { root, run } from './run';

const HERMES_MAGIC = Buffer.from('c61fbc03c103191f', 'hex');

/** Bundles the phone app and makes sure that it was compiled for the phone's engine. */
export async function checkAndroidBundle() {
  const folder = join(root, 'dist', 'android');
  const args = ['export', '--platform', 'android', '--output-dir', folder];
  const result = await run('expo', args);
  if (!result.ok) return result;

  const scripts = join(folder, '_expo', 'static', 'js', 'android');
  const bundles = readdirSync(scripts).filter((name) => name.endsWith('.hbc'));
  const compiled = bundles.filter((name) =>
    readFileSync(join(scripts, name)).subarray(0, 8).equals(HERMES_MAGIC),
  );
  if (bundles.length === 0 || compiled.length < bundles.length) {
    return { ok: false, output: `No Hermes bytecode among: ${readdirSync(scripts).join(', ')}` };
  }
  if (bundles.some((name) => readFileSync(join(scripts, name)).includes('ExpoFetchModule'))) {
    return {
      ok: false,
      output: "The toolkit's fetch is back: metro.config.js says why it must go.",
    };
  }
  return result;
}

/** Generates the Android project from a copy, since the generator also rewrites package.json. */
export async function checkAndroidProject() {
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

    const main = join(copy, 'android/app/src/main');
    const code = join(main, 'java', ...expo.android.package.split('.'));
    const activity = readFileSync(join(code, 'MainActivity.kt'), 'utf8');
    const component = /getMainComponentName\(\)[^"]*"([^"]*)"/.exec(activity)?.[1];
    if (component !== expo.name) {
      const output = `The activity opens "${component}", the app registers "${expo.name}".`;
      return { ok: false, output };
    }
    const manifest = readFileSync(join(main, 'AndroidManifest.xml'), 'utf8');
    if (!manifest.includes('android:allowBackup="false"')) {
      const output = "The phone's backup would copy answers and the session's cookie.";
      return { ok: false, output };
    }
    return result;
  } finally {
    rmSync(copy, { recursive: true, force: true });
  }
}
