/*
 * Checks that the theme's colour values match the stylesheet, that a saved theme is validated when
 * read, and that texts keep enough contrast in both schemes.
 */
import { readFileSync } from 'node:fs';
import { kv } from '../core/kv';
import { renderHook } from '@testing-library/react-native';
import { Uniwind } from 'uniwind';
import { darkColors, getSavedTheme, lightColors, saveTheme, useTintInk } from './theme';

test.each([
  ['light', lightColors],
  ['dark', darkColors],
])('the %s scheme has the same colours in classes and in values', (scheme, colors) => {
  const css = readFileSync(`${__dirname}/../global.css`, 'utf8');
  // Ends at the first closing brace, so the scheme's block can't hold nested ones. A missing block
  // becomes an empty string, and the comparison fails.
  const block = css.split(`@variant ${scheme} {`)[1]?.split('}')[0] ?? '';
  const tokens = [...block.matchAll(/--color-([\w-]+): (#\w{6});/g)].map(([, name, value]) => [
    name?.replace(/-(\w)/g, (_, letter: string) => letter.toUpperCase()),
    value,
  ]);
  expect(Object.fromEntries(tokens)).toEqual(colors);
});

test('only a scheme that the user chose is restored', () => {
  // Needs a store without a theme, so it comes before the first save.
  expect(getSavedTheme()).toBeNull();
  saveTheme('dark');
  expect(getSavedTheme()).toBe('dark');
  kv.set('cv_theme', 'Dark');
  expect(getSavedTheme()).toBeNull();
});

/** The contrast ratio of two colours, as WCAG defines it. */
function contrast(...colors: [string, string]): number {
  const [light, dark] = colors
    .map((color) => {
      const [red, green, blue] = [1, 3, 5].map((at) => {
        const part = parseInt(color.slice(at, at + 2), 16) / 255;
        return part <= 0.03928 ? part / 12.92 : ((part + 0.055) / 1.055) ** 2.4;
      }) as [number, number, number];
      // The 0.05 is part of the ratio's formula: white on black gives 1.05 / 0.05 = 21.
      return 0.2126 * red + 0.7152 * green + 0.0722 * blue + 0.05;
    })
    .sort((a, b) => b - a) as [number, number];
  return light / dark;
}

test.each([
  ['light', lightColors],
  ['dark', darkColors],
] as const)('secondary words can be read on every surface of the %s scheme', (_, colors) => {
  const { secondary, bg, surface1, surface2 } = colors;
  const worst = Math.min(...[bg, surface1, surface2].map((ground) => contrast(secondary, ground)));
  expect(worst).toBeGreaterThanOrEqual(4.5);
});

test.each([
  ['light', lightColors],
  ['dark', darkColors],
] as const)('a text in any colour can be read in the %s scheme', (scheme, { surface1 }) => {
  // Set before the hook renders, as the function it returns keeps the scheme of that render.
  Uniwind.setTheme(scheme);
  const inkOf = renderHook(() => useTintInk()).result.current;
  for (const color of [
    '#f59e0b',
    '#be123c',
    '#65a30d',
    '#1d4ed8',
    '#06b6d4',
    '#ffffff',
    '#000000',
  ]) {
    // Comparing pairs makes a failure show which colour it was.
    expect([color, contrast(inkOf(color), surface1) >= 4.5]).toEqual([color, true]);
  }
});
