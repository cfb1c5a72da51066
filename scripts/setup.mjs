// Runs before anything is installed, so it uses nothing but Node itself.
import { spawnSync } from 'node:child_process';
import { readFileSync } from 'node:fs';
import { dirname, join } from 'node:path';
import { fileURLToPath } from 'node:url';
import { findChromium } from './chromium.mjs';

const root = dirname(dirname(fileURLToPath(import.meta.url)));

if (!packagesAreCurrent()) {
  console.log('Installing packages…');
  run('npm', ['ci']);
}
run('node', ['scripts/pageScripts.js']);
if (process.argv.includes('--browser')) ensureBrowser();

/** npm keeps its own list of what it installed; each locked package must be in it, in that version. */
function packagesAreCurrent() {
  const locked = readPackages('package-lock.json');
  const installed = readPackages('node_modules/.package-lock.json');
  return Object.entries(locked).every(
    ([path, entry]) =>
      path === '' ||
      (installed[path] ? installed[path].version === entry.version : Boolean(entry.optional)),
  );
}

/** @returns {Record<string, { version?: string, optional?: boolean }>} */
function readPackages(/** @type {string} */ file) {
  try {
    return JSON.parse(readFileSync(join(root, file), 'utf8')).packages;
  } catch (error) {
    if (error.code === 'ENOENT') return {};
    throw error;
  }
}

function ensureBrowser() {
  const wanted = [
    ...(findChromium() ? [] : ['chromium']),
    ...(hasFont(':lang=mr') ? [] : ['fonts-noto-core']),
    ...(hasFont('Noto Color Emoji') ? [] : ['fonts-noto-color-emoji']),
  ];
  if (wanted.length === 0) return;
  const names = wanted.join(' ');
  if (process.getuid?.() !== 0 || !canRun('apt-get')) {
    const sentence = `The journeys need ${names}. Install them (Debian: apt-get install ${names})`;
    // Without the fonts only the pictures differ; without a browser nothing runs.
    if (findChromium()) return console.warn(`${sentence}, or some texts are drawn as boxes.`);
    fail(`${sentence}, or set CHROMIUM_PATH to a Chromium.`);
  }
  console.log(`Installing ${names}…`);
  run('apt-get', ['update', '-qq']);
  run('apt-get', ['install', '-y', '-qq', '--no-install-recommends', 'fontconfig', ...wanted]);
}

function hasFont(/** @type {string} */ pattern) {
  const { stdout } = spawnSync('fc-list', [pattern], { encoding: 'utf8' });
  return Boolean(stdout?.trim());
}

function canRun(/** @type {string} */ command) {
  return !spawnSync(command, ['--version'], { stdio: 'ignore' }).error;
}

function run(/** @type {string} */ command, /** @type {string[]} */ args) {
  const env = { ...process.env, DEBIAN_FRONTEND: 'noninteractive' };
  const { status, error } = spawnSync(command, args, {
    cwd: root,
    env,
    stdio: ['ignore', 'inherit', 'inherit'],
  });
  if (status !== 0) fail(`"${command} ${args.join(' ')}" failed. ${error?.message ?? ''}`);
}

function fail(/** @type {string} */ sentence) {
  console.error(sentence);
  process.exit(1);
}
