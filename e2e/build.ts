import { findChromium } from '../scripts/chromium.mjs';
import { buildWeb } from '../scripts/webBuild';

// Playwright takes a set-up file's default export.
export default async function build() {
  if (!findChromium()) {
    throw new Error('There is no Chromium. This gets one: node scripts/setup.mjs --browser');
  }
  await Promise.all([buildWeb(), buildWeb('gallery')]);
}
