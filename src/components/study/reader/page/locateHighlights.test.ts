/*
 * Checks where a highlight ends up when its saved positions and saved text agree, disagree or are
 * unusable. `drawn` locates a single highlight and returns its start with the text found there, or
 * undefined if it was left out.
 */
import type { StudyHighlight } from '../../../../api/shapes/books';
import { plainText } from '../../plainText';
import { locateHighlights } from './locateHighlights';

/**
 * "tax" stands at 4, 18 and 37, which lets the cases tell the nearest occurrence from the others.
 */
const TEXT = 'The tax rose.\nThe tax fell. Then the tax rose.';

/** The text and position at which a highlight is drawn, if it is drawn. */
function drawn(fields: object) {
  // The given fields come last and may hold wrong types, hence the cast through `unknown`.
  const highlight = { _id: 'h', color: 'green', ...fields } as unknown as StudyHighlight;
  const [located] = locateHighlights(TEXT, [highlight]);
  return located && [located.start, TEXT.slice(located.start, located.end)];
}

// From the stale start 30, the "tax" at 37 is 7 away and the one at 18 is 12 away. From 11, those
// at 4 and 18 are both 7 away, and the earlier one wins. A start of '4' is refused even though the
// saved text occurs.
test.each([
  ['positions alone', { startOffset: 4, endOffset: 7 }, [4, 'tax']],
  ['other spaces', { startOffset: 8, endOffset: 17, text: 'rose. The' }, [8, 'rose.\nThe']],
  ['notes', { startOffset: 4, endOffset: 7, source: 'notes' }, [4, 'tax']],
  ['a card', { startOffset: 4, endOffset: 7, source: 'card' }, undefined],
  ['stale positions', { startOffset: 30, endOffset: 33, text: 'tax' }, [37, 'tax']],
  // Saved while the text still had its no-break spaces.
  [
    'stale positions and blanks',
    { startOffset: 0, endOffset: 8, text: 'tax\u00a0fell' },
    [18, 'tax fell'],
  ],
  ['equally near occurrences', { startOffset: 11, endOffset: 13, text: 'tax' }, [4, 'tax']],
  ['positions below 0', { startOffset: -5, endOffset: 3, text: 'rose' }, [8, 'rose']],
  ['a text that is gone', { startOffset: 0, endOffset: 3, text: 'duty' }, undefined],
  ['no range', { startOffset: 40, endOffset: 400 }, undefined],
  ['no numbers', { startOffset: '4', endOffset: 7, text: 'tax' }, undefined],
])('a highlight with %s', (_case, fields, expected) => {
  expect(drawn(fields)).toEqual(expected);
});

test('invalid highlights are left out, and the id may be in `id` instead of `_id`', () => {
  const received = [null, { id: 7, startOffset: 0, endOffset: 3 }] as unknown as StudyHighlight[];
  expect(locateHighlights(TEXT, received)).toMatchObject([{ id: '7', start: 0, end: 3 }]);
});

// The blanks differ but the letters agree, so the saved positions 11 to 21 are kept without a
// search.
test('a highlight stays in place in a text whose no-break spaces have become normal ones', () => {
  const text = plainText('Parliament\u00a0decides\u00a0on\u00a0taxes');
  expect(text).toBe('Parliament decides on taxes');
  const saved = { startOffset: 11, endOffset: 21, text: 'decides\u00a0on' } as StudyHighlight;
  expect(locateHighlights(text, [saved])).toMatchObject([{ start: 11, end: 21 }]);
});
