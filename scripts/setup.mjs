// Runs before anything is installed, so it uses nothing but Node itself.
import { spawnSync } from 'node:child_process';
import { readFileSync } from 'node:fs';
import { dirname, join } from 'node:path';
import { fileURLToPath } from 'node:url';
import { findChromium } from './chromium.mjs';

const root = dirname(dirname(fileURLToPath(import.meta.url)));
const PLAYWRIGHT = 'node_modules/@playwright/test/cli.js';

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
  const mayInstall = process.getuid?.() === 0 && canRun('apt-get');
  const packages = [
    ...(hasFont(':lang=mr') ? [] : ['fonts-noto-core']),
    ...(hasFont('Noto Color Emoji') ? [] : ['fonts-noto-color-emoji']),
  ];
  if (mayInstall) {
    if (!findChromium() && !isUbuntu()) packages.push('chromium');
    if (packages.length) installPackages(packages);
  } else if (packages.length) {
    const names = packages.join(' ');
    console.warn(
      `Some texts are drawn as boxes without ${names} (Debian: apt-get install ${names}).`,
    );
  }
  if (!findChromium()) {
    console.log('Downloading Chromium…');
    const libraries = mayInstall ? ['--with-deps'] : [];
    const install = [PLAYWRIGHT, 'install', ...libraries, '--no-shell', 'chromium'];
    run('node', install, 'Install a Chromium yourself, or set CHROMIUM_PATH to one.');
  }
  expectBrowserToStart();
}

function expectBrowserToStart() {
  const chromium = findChromium();
  const { status, error, stderr } = spawnSync(chromium, ['--version'], { encoding: 'utf8' });
  if (status === 0) return;
  fail(
    `${error?.message ?? stderr.trim()}\n${chromium} doesn't start. If it lacks libraries, install them: npx playwright install-deps chromium`,
  );
}

function installPackages(/** @type {string[]} */ names) {
  console.log(`Installing ${names.join(' ')}…`);
  run('apt-get', ['update', '-qq']);
  run('apt-get', ['install', '-y', '-qq', '--no-install-recommends', 'fontconfig', ...names]);
}

/** There, apt-get installs a snap in place of a browser. */
function isUbuntu() {
  return /^ID=ubuntu$/m.test(readFileSync('/etc/os-release', 'utf8'));
}

function hasFont(/** @type {string} */ pattern) {
  const { stdout } = spawnSync('fc-list', [pattern], { encoding: 'utf8' });
  return Boolean(stdout?.trim());
}

function canRun(/** @type {string} */ command) {
  return !spawnSync(command, ['--version'], { stdio: 'ignore' }).error;
}

function run(/** @type {string} */ command, /** @type {string[]} */ args, advice = '') {
  const env = { ...process.env, DEBIAN_FRONTEND: 'noninteractive' };
  const { status, error } = spawnSync(command, args, {
    cwd: root,
    env,
    stdio: ['ignore', 'inherit', 'inherit'],
  });
  if (status !== 0) fail(`"${command} ${args.join(' ')}" failed. ${error?.message ?? advice}`);
}

function fail(/** @type {string} */ sentence) {
  console.error(sentence);
  process.exit(1);
}
