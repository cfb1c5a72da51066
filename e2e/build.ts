import { buildWeb } from '../scripts/webBuild';

// Playwright takes a set-up file's default export.
export default async function build() {
  await Promise.all([buildWeb(), buildWeb('gallery')]);
}
