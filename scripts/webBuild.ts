import { createHash } from 'node:crypto';
import {
  existsSync,
  readFileSync,
  readdirSync,
  renameSync,
  rmSync,
  statSync,
  writeFileSync,
} from 'node:fs';
import { join } from 'node:path';
import { root, run } from './run';

export const webRoot = join(root, 'dist', 'web');
const hashFile = join(root, 'dist', 'web.hash');

const SOURCES = [
  'package-lock.json',
  'app.json',
  'babel.config.js',
  'metro.config.js',
  'index.ts',
  'public',
  'src',
];
const NOT_BUNDLED = /\.test\.tsx?$|uniwind-types\.d\.ts$/;

/** Builds the browser version unless the last build came from the same sources. */
export async function buildWeb(): Promise<{ built: boolean }> {
  const hash = hashSources();
  if (existsSync(join(webRoot, 'index.html')) && readHash() === hash) return { built: false };

  // Built aside and then moved, so that a running service never serves half a build.
  const aside = join(root, 'dist', `web-${process.pid}`);
  try {
    const args = ['export', '--platform', 'web', '--output-dir', aside];
    const { ok, output } = await run('expo', args);
    if (!ok) throw new Error(`The browser build failed.\n${output}`);
    rmSync(webRoot, { recursive: true, force: true });
    renameSync(aside, webRoot);
    writeFileSync(hashFile, hash);
  } finally {
    rmSync(aside, { recursive: true, force: true });
  }
  return { built: true };
}

const readHash = () => (existsSync(hashFile) ? readFileSync(hashFile, 'utf8') : '');

function hashSources(): string {
  const hash = createHash('sha256');
  for (const source of SOURCES) addToHash(source);
  for (const [name, value] of Object.entries(process.env).sort()) {
    if (name.startsWith('EXPO_PUBLIC_')) hash.update(`${name}=${value}\0`);
  }
  return hash.digest('hex');

  function addToHash(path: string) {
    const full = join(root, path);
    if (!existsSync(full) || NOT_BUNDLED.test(path)) return;
    if (statSync(full).isDirectory()) {
      for (const name of readdirSync(full).sort()) addToHash(join(path, name));
    } else {
      hash.update(`${path}\0`).update(readFileSync(full));
    }
  }
}
