/*
 * Checks how promises are added, edited, moved and removed in a draft, and that text still being
 * typed isn't lost on the way.
 */
import {
  closeLine,
  draftOf,
  moveLine,
  withTypedText,
  withoutLine,
  withPromise,
  type PromiseDraft,
} from './promises';

/**
 * A full list: an eleventh promise leaves it unchanged.
 */
const TEN = Array.from({ length: 10 }, (_, index) => `Promise ${index}`);
const draft = (items: string[], more: Partial<PromiseDraft> = {}) => ({
  ...draftOf(items),
  ...more,
});

// The limit is 120 UTF-16 units. After 119 letters an emoji needs two more, so it is dropped whole
// instead of being halved.
test.each([
  ['is trimmed', ['Read'], '  Write ', ['Read', 'Write']],
  ['of blanks is none', ['Read'], '  ', ['Read']],
  ['is not made twice', ['Read'], ' READ ', ['Read']],
  ['is cut', [], ` ${'अ'.repeat(130)}`, ['अ'.repeat(120)]],
  ['isn’t cut through an emoji', [], `${'x'.repeat(119)}🔥`, ['x'.repeat(119)]],
  ['is one too many', TEN, 'Write', TEN],
])('a new promise %s', (_, items, text, after) =>
  expect(withPromise(draft(items), text).items).toEqual(after),
);

/**
 * The second line is open, with spaces to trim.
 */
const open = { edited: { index: 1, text: ' Write daily ' } };
test.each<[string, PromiseDraft, string[]]>([
  ['closed', closeLine(draft(['Read', 'Write'], open)), ['Read', 'Write daily']],
  [
    'emptied',
    closeLine(draft(['Read', 'Write'], { edited: { index: 1, text: ' ' } })),
    ['Read', 'Write'],
  ],
  ['moved', moveLine(draft(['Read', 'Write'], open), 1, -1), ['Write daily', 'Read']],
  ['moved beyond the end', moveLine(draft(['Read', 'Write'], open), 1, 1), ['Read', 'Write daily']],
  [
    'saved',
    withTypedText(draft(['Read', 'Write'], { ...open, typed: 'Rest' })),
    ['Read', 'Write daily', 'Rest'],
  ],
  ['kept while another goes', withoutLine(draft(['Read', 'Write'], open), 0), ['Write daily']],
])('an open line is %s', (_, { items, edited }, after) => {
  expect(items).toEqual(after);
  // Each of these steps also closes the line; emptied text brings back the old promise.
  expect(edited).toBeNull();
});
