/* global __dirname */
const { existsSync, readFileSync, writeFileSync } = require('node:fs');
const { join } = require('node:path');
const { buildSync } = require('esbuild');

/**
 * What runs inside a web view has to be a text in the app: a phone can't give a function's source.
 * Each of these becomes one, with all that it imports, in `pageScript.generated.ts` beside it.
 */
const PAGES = ['src/components/study/reader/page', 'src/features/organise/notes/editor/page'];

for (const folder of PAGES.map((path) => join(__dirname, '..', path))) {
  const { outputFiles } = buildSync({
    entryPoints: [join(folder, 'main.ts')],
    bundle: true,
    minify: true,
    write: false,
    format: 'iife',
    // Older web views lack functions that the pages call, as the README says.
    target: 'chrome74',
    loader: { '.css': 'text' },
    logLevel: 'error',
  });
  const script = JSON.stringify(outputFiles[0].text);
  const text = `export const PAGE_SCRIPT: string = ${script};\n`;
  const file = join(folder, 'pageScript.generated.ts');
  if (!existsSync(file) || readFileSync(file, 'utf8') !== text) writeFileSync(file, text);
}
