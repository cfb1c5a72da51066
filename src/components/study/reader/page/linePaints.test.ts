/*
 * Checks how a text is split into lines and how overlapping marks become painted parts. `paint`
 * runs `linesOf` and `paintsOf` as a pair and writes each part as its text followed by its marks,
 * so a case can be read without counting positions.
 */
import { linesOf, paintsOf, type Marks } from './linePaints';

/**
 * Nothing is marked; each case overrides just the marks it is about.
 */
const PLAIN: Marks = { highlights: [], chunk: null, query: '', currentMatch: -1 };
const highlight = (id: string, start: number, end: number) => ({ id, start, end, color: 'blue' });

/** Each painted part of the text with its marks. */
function paint(text: string, marks: Partial<Marks>) {
  return linesOf(text)
    .flatMap((line) => paintsOf(line, { ...PLAIN, ...marks }))
    .map((span) => {
      const looks = [
        span.highlight?.id,
        span.isShared && 'shared',
        span.isSpoken && 'spoken',
        span.match,
      ].filter(Boolean);
      // Cut from the whole text, not from the line, so a wrong line start shows up as wrong
      // letters.
      return `${text.slice(span.start, span.end)}: ${looks.join(' ')}`;
    });
}

// Covers a leading line feed, an empty line, a last line without a feed, and U+2028, which must
// not split a line.
test('the lines joined are the text', () => {
  const text = '\nOne\n\n  two \u2028 three\nfour';
  const lines = linesOf(text);
  expect(lines.map((line) => line.text).join('')).toBe(text);
  expect(lines.every(({ start, text: line }) => text.startsWith(line, start))).toBe(true);
  expect(linesOf('')).toEqual([]);
});

test.each<[string, Partial<Marks>, string[]]>([
  [
    'the first of two highlights takes what they share',
    { highlights: [highlight('a', 2, 6), highlight('b', 4, 8)] },
    ['cd: a', 'ef: a shared', 'g\n: b'],
  ],
  [
    'one within another stands above it, whichever comes first',
    { highlights: [highlight('a', 0, 8), highlight('b', 2, 6), highlight('c', 4, 10)] },
    ['ab: a', 'cdef: b shared', 'g\n: a shared', 'ab: c'],
  ],
  [
    'a highlight stands above the voice, over the end of a line',
    { highlights: [highlight('a', 5, 10)], chunk: { start: 3, end: 12 } },
    ['de: spoken', 'fg\n: a', 'ab: a', 'cd: spoken'],
  ],
  [
    'a match inside a highlight still belongs to it',
    { highlights: [highlight('a', 0, 4)], query: 'BC', currentMatch: 9 },
    ['a: a', 'bc: a match', 'd: a', 'bc: current'],
  ],
  [
    'a match that an edge cuts is not marked',
    { highlights: [highlight('a', 2, 4)], query: 'bc' },
    ['cd: a', 'bc: match'],
  ],
])('%s', (_case, marks, expected) => {
  // The line feed is position 7 and the second line starts at 8. So "bc" is found at 1 and 9, and
  // a highlight from 5 to 10 covers "fg", the feed and "ab".
  expect(paint('abcdefg\nabcdefg', marks)).toEqual(expected);
});
