import { createHash } from 'node:crypto';
import {
  existsSync,
  mkdirSync,
  readFileSync,
  readdirSync,
  renameSync,
  rmSync,
  statSync,
  writeFileSync,
} from 'node:fs';
import { join } from 'node:path';
import { root, run } from './run';

const outputOf = (name: string) => join(root, 'dist', name);

/** The app, ready to be served. */
export const webRoot = outputOf('web');
/** A small project that shows parts of the app, and has a folder of that name beside this file. */
type SideProject = 'gallery' | 'empty-app';
export const sideRoot = (project: SideProject) => outputOf(project);

const SOURCES = [
  'scripts/webBuild.ts',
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
export async function buildWeb(project?: SideProject): Promise<void> {
  const name = project ?? 'web';
  const cwd = project ? join(root, 'scripts', project) : root;
  const output = outputOf(name);
  const hashFile = `${output}.hash`;
  const hash = hashSources(project ? [...SOURCES, join('scripts', project)] : SOURCES);
  const lastHash = existsSync(hashFile) ? readFileSync(hashFile, 'utf8') : '';
  if (existsSync(join(output, 'index.html')) && lastHash === hash) return;

  // Built aside and then moved, so that a running service never serves half a build.
  const aside = `${output}-${process.pid}`;
  // The small projects keep their generated types there.
  mkdirSync(join(root, '.cache'), { recursive: true });
  try {
    const args = ['export', '--platform', 'web', '--output-dir', aside];
    const result = await run('expo', args, { cwd });
    if (!result.ok) throw new Error(`The browser build failed.\n${result.output}`);
    rmSync(output, { recursive: true, force: true });
    renameSync(aside, output);
    writeFileSync(hashFile, hash);
  } finally {
    rmSync(aside, { recursive: true, force: true });
    if (project) rmSync(join(cwd, '.expo'), { recursive: true, force: true });
  }
}

function hashSources(sources: string[]): string {
  const hash = createHash('sha256');
  for (const source of sources) addToHash(source);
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
