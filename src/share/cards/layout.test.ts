/*
 * Checks the rules that fit texts to the share cards by calling the layout and formatting
 * functions directly, without rendering a card.
 */
import { dailyUpdateShareLayout } from './dailyUpdateLayout';
import { quoteShareTypography } from './quoteTypography';
import { downloadDetails, shownHighlights } from './versionDetails';

test.each([
  [60, 82, 110, 4],
  [61, 72, 96, 4],
  [150, 62, 83, 5],
  [220, 54, 72, 6],
  [320, 46, 62, 7],
  [321, 40, 54, 8],
])('a quote of %i characters is set at %i', (length, fontPx, lineHeightPx, maxLines) => {
  // The white space around the quote proves that trimming comes first: counted as 62 characters,
  // the quote of 60 would get 72 px.
  const quote = ` ${'x'.repeat(length)}\n`;
  expect(quoteShareTypography(quote)).toEqual({ fontPx, lineHeightPx, maxLines });
});

test.each([
  // how many updates, of how many characters: font size, drawn, counted in the closing line
  [12, 20, 40, 10, 2],
  [10, 60, 36, 8, 2],
  [10, 100, 28, 10, 0],
  [3, 20, 40, 3, 0],
  [1, 2000, 28, 1, 0],
  [0, 0, 40, 0, 0],
])('of %i updates of %i characters', (count, length, fontPx, drawn, extra) => {
  const updates = Array.from({ length: count }, () => ({ title: 'x'.repeat(length) }));
  // The null must count neither as drawn nor as extra. Ten titles of 60 characters wrap to two
  // lines at 36 px and take 116.8 px each; eight use 934.4, and a ninth plus the reserved closing
  // line would pass 1059.
  const layout = dailyUpdateShareLayout([null, ...updates]);
  expect(layout).toMatchObject({ fontPx, extra });
  expect(layout.items).toHaveLength(drawn);
});

test.each([
  ['18.50', '2025-03-05', '18.5 MB  ·  Released 5 March 2025'],
  [0, '2025-03-05', 'Released 5 March 2025'],
  ['large', '5/3/2025', ''],
  [-1, '2025-13-45', 'Released 2025-13-45'],
  [null, '2025-02-30', 'Released 2025-02-30'],
])('a download of %p MB, released %s', (sizeMB, releasedAt, expected) => {
  expect(downloadDetails(sizeMB, releasedAt, 'Released')).toBe(expected);
});

test('without any real highlight, the default ones are shown', () => {
  expect(shownHighlights([' ', null, ' new '], ['usual'])).toEqual(['new']);
  expect(shownHighlights([' '], ['usual'])).toEqual(['usual']);
  expect(shownHighlights([1, 2, 3, 4, 5], [])).toEqual(['1', '2', '3', '4']);
});
