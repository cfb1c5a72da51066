import { notePages, type NotePage } from './notePages';

const sizesOf = ({ length }: string) => (length <= 500 ? [32, 26] : [26]);

/** Measures like an image with a height of 900 and 70 of the smallest letters per line. */
const measure = ({ body, size }: NotePage) => {
  const perLine = Math.floor((70 * 26) / size);
  const lines = body.split('\n').map((line) => Math.max(1, Math.ceil(line.length / perLine)));
  return Promise.resolve(900 / (lines.reduce((sum, count) => sum + count, 0) * size * 1.5));
};

const lines = (count: number, line = 'Writ of mandamus') =>
  Array.from({ length: count }, (_, at) => `${at + 1}. ${line}`).join('\n');

it.each([
  ['nothing', ' \n ', []],
  ['a passage that fits', lines(18), [32]],
  ['one that fits in smaller letters', lines(22), [26]],
  ['many short lines', lines(30), [26, 26]],
  ['lines that begin with an emoji', lines(30).replace(/^/gm, '🔹 '), [26, 26]],
  ['long lines, as many as fit', 'law '.repeat(700).trim(), [26, 26]],
  ['no breaks at all', 'x'.repeat(2000), [26, 26]],
  ['many pages', lines(100, 'Writ of certiorari, to a lower court'), [26, 26, 26, 26, 26]],
])('an image holds as much as can be seen on it: %s', async (_, text, sizes) => {
  const pages = await notePages(text, sizesOf, measure);
  expect(pages.map(({ size }) => size)).toEqual(sizes);
  const words = pages.map(({ body }) => body).join(' ');
  expect(words.replace(/\s/g, '')).toBe(text.replace(/\s/g, ''));
  for (const page of pages) expect(await measure(page)).toBeGreaterThanOrEqual(1);
});
