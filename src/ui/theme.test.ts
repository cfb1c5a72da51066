import { readFileSync } from 'node:fs';
import { kv } from '../core/kv';
import { darkColors, getSavedTheme, lightColors, saveTheme } from './theme';

test.each([
  ['light', lightColors],
  ['dark', darkColors],
])('the %s scheme has the same colours in classes and in values', (scheme, colors) => {
  const css = readFileSync(`${__dirname}/../global.css`, 'utf8');
  const block = css.split(`@variant ${scheme} {`)[1]?.split('}')[0] ?? '';
  const tokens = [...block.matchAll(/--color-([\w-]+): (#\w{6});/g)].map(([, name, value]) => [
    name?.replace(/-(\w)/g, (_, letter: string) => letter.toUpperCase()),
    value,
  ]);
  expect(Object.fromEntries(tokens)).toEqual(colors);
});

test('only a scheme that the user chose is restored', () => {
  expect(getSavedTheme()).toBeNull();
  saveTheme('dark');
  expect(getSavedTheme()).toBe('dark');
  kv.set('cv_theme', 'Dark');
  expect(getSavedTheme()).toBeNull();
});
