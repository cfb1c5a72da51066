import { table } from './table';

const cellsByRow = (html: string) =>
  html
    .split('<tr')
    .slice(1)
    .map((row) => [...row.matchAll(/<(?:th|td)[^>]*>([^<]*)/g)].map(([, cell]) => cell));

test('every row is as wide as the longest one', () => {
  const html = table(['a', 'b'], [['1', null, 0, ['x', 'y']], ['<i>'], []]);
  expect(cellsByRow(html)).toEqual([
    ['a', 'b', '', ''],
    ['1', '', '0', 'x, y'],
    ['&lt;i&gt;', '', '', ''],
    ['', '', '', ''],
  ]);
});

test('there is no header row without headers, and no table without a column', () => {
  expect(cellsByRow(table([], [['1950', 'in force']]))).toEqual([['1950', 'in force']]);
  expect(table([], [[], []])).toBe('');
});
