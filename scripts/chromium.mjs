import { accessSync, constants } from 'node:fs';
import { createRequire } from 'node:module';
import { delimiter, join } from 'node:path';

const NAMES = ['chromium', 'google-chrome'];
// Ubuntu has Chromium as a snap, also behind `chromium-browser`: it can't save downloads where the journeys look.
const SNAPS = '/snap/bin';

/**
 * The browser for the journeys: the first one on PATH, else the one that CHROMIUM_PATH names, else the one that
 * Playwright has downloaded.
 */
export function findChromium() {
  const folders = (process.env.PATH ?? '').split(delimiter);
  const used = folders.filter((folder) => folder && folder !== SNAPS);
  const places = NAMES.flatMap((name) => used.map((folder) => join(folder, name)));
  if (process.env.CHROMIUM_PATH) places.push(process.env.CHROMIUM_PATH);
  const installed = places.find(isExecutable);
  if (installed) return installed;

  // Loaded only here: the set-up needs this file before there are packages. From the project's folder, where all
  // scripts run: Playwright's own loader doesn't know where this file is.
  const { chromium } = createRequire(join(process.cwd(), 'package.json'))('@playwright/test');
  const downloaded = chromium.executablePath();
  return isExecutable(downloaded) ? downloaded : undefined;
}

/** @param {string} path */
function isExecutable(path) {
  try {
    accessSync(path, constants.X_OK);
    return true;
  } catch {
    return false;
  }
}
