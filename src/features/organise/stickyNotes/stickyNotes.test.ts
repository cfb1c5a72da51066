/*
 * Pins down the rules for a note's texts, reminders, tags and saved fields, mostly at the values
 * where the result changes. The reminder labels get `now` as an argument, whereas the presets read
 * the clock themselves and so need fake timers. The last test takes a note the way the editor
 * does, through `draftOf` and then `saveBodyOf`.
 */
import {
  checklistProgress,
  draftOf,
  formatReminder,
  isEmptyStickyNote,
  REMINDER_PRESETS,
  reminderLabel,
  saveBodyOf,
  withTag,
} from './stickyNotes';

const SECOND = 1000;
const HOUR = 3600 * SECOND;
/**
 * The item 'b' is the one that is done.
 */
const items = (...texts: string[]) => texts.map((text) => ({ text, done: text === 'b' }));

test('a note is worth saving once one of its texts says something', () => {
  expect(isEmptyStickyNote({})).toBe(true);
  expect(isEmptyStickyNote({ title: ' ', body: '\n', checklist: items(' ') })).toBe(true);
  expect(isEmptyStickyNote({ title: ' ', checklist: items('', 'a') })).toBe(false);
});

test('progress counts every item, and there is none without items', () => {
  expect(checklistProgress({ checklist: items('a', 'b', '') })).toEqual({ done: 1, total: 3 });
  expect(checklistProgress({ checklist: [] })).toBeNull();
});

/**
 * The rows below expect this to be 11:30 local time, so the tests must run in a zone 5½ hours
 * ahead of UTC. Midnight is then 12.5 hours away, which puts the calendar steps at 36.5 and 156.5
 * hours.
 */
const now = Date.parse('2026-03-10T06:00:00.000Z');
const HALF_MINUTE = 30 * SECOND;
test.each([
  [-1, 'Overdue'],
  [0, 'in 0m'],
  [HALF_MINUTE - 1, 'in 0m'],
  [HALF_MINUTE, 'in 1m'],
  [HOUR - HALF_MINUTE - 1, 'in 59m'],
  [HOUR - HALF_MINUTE, 'in 1h'],
  [23.5 * HOUR - HALF_MINUTE - 1, 'in 23h'],
  [23.5 * HOUR - HALF_MINUTE, 'Tomorrow'],
  // It is half past eleven in the morning.
  [36.5 * HOUR - 1, 'Tomorrow'],
  [36.5 * HOUR, 'in 2d'],
  [156.5 * HOUR - 1, 'in 6d'],
  [156.5 * HOUR, 'Mar 17'],
])('a reminder in %i ms reads "%s"', (left, text) => {
  const reminderAt = new Date(now + left).toISOString();
  expect(reminderLabel({ reminderAt }, now)).toEqual({ text, overdue: left < 0 });
});

test('an invalid or missing time gives no reminder', () => {
  for (const reminderAt of [undefined, null, '', 'soon']) {
    // The cast lets null through, which the type doesn't allow.
    expect(reminderLabel({ reminderAt: reminderAt as string }, now)).toBeNull();
    expect(formatReminder(reminderAt)).toBe('');
  }
});

describe('presets', () => {
  afterEach(() => jest.useRealTimers());

  test.each([
    [new Date(2026, 2, 10, 19, 59), [20, 59], [22, 59], [10, 20], [11, 9], [11, 18], [13, 19]],
    [new Date(2026, 2, 10, 20, 0), [21, 0], [23, 0], [11, 20], [11, 9], [11, 18], [13, 20]],
  ])('chosen at %s', (moment, ...expected) => {
    // Set before the presets are called, as `at` reads the time at the call. At 19:59 "Tonight" is
    // still the 10th; at 20:00 sharp it has passed and moves to the 11th.
    jest.useFakeTimers({ now: moment });
    const chosen = REMINDER_PRESETS.map(({ at }) => at());
    const [soon, later, ...days] = chosen;
    expect([soon, later].map((at) => [at!.getHours(), at!.getMinutes()])).toEqual(
      expected.slice(0, 2),
    );
    expect(days.slice(0, 4).map((at) => [at.getDate(), at.getHours()])).toEqual(expected.slice(2));
    expect(chosen[6]!.getTime() - moment.getTime()).toBe(7 * 24 * HOUR);
  });
});

// Blanks are trimmed before one leading '#' is taken off, so a blank after the '#' stays. Case
// counts: 'A' is new beside 'a'.
test.each([
  [' #polity ', 'polity'],
  ['# polity', ' polity'],
  ['##a', '#a'],
  ['A', 'A'],
  ['a', null],
  [' # ', null],
  ['x'.repeat(50), 'x'.repeat(40)],
  // An emoji isn't cut in half.
  [`${'x'.repeat(39)}😀`, 'x'.repeat(39)],
])('the tag %j is taken as %j', (typed, tag) => {
  expect(withTag(['a'], typed)).toEqual(tag === null ? null : ['a', tag]);
  // These are ten tags, the most a note can have, so even a new one is refused.
  expect(withTag([...'bcdefghijk'], typed)).toBeNull();
});

test('a save has every field of the editor, but not the pin and the position', () => {
  const written = {
    ...{ title: ' Writs ', body: ' five ', color: 'pink' as const, tags: ['a'] },
    source: { topic: 'Rights' },
  };
  const rest = { isPinned: true, isArchived: false, x: 4, y: 5, exam: 'UPSC' };
  const kept = { _id: 'i', text: ' corpus ', done: true };
  const checklist = [kept, { text: ' ', done: false }, { text: 'new', done: false }];
  const draft = draftOf({ _id: 'n', ...written, ...rest, checklist });
  // A field that the editor may get in future.
  const added = { link: 'https://example.com' };
  // The title is trimmed, but the body and the kept item's text are saved as typed. The blank item
  // is dropped, and the unknown `link` passes through.
  expect(saveBodyOf({ ...draft, ...added })).toEqual({
    ...written,
    ...added,
    id: 'n',
    title: 'Writs',
    checklist: [kept, { text: 'new', done: false }],
    reminderAt: null,
  });
  // `toEqual` ignores undefined fields, so the missing `source` doesn't matter here.
  expect(saveBodyOf(draftOf({ body: 'b' }))).toEqual({
    ...{ title: '', body: 'b', color: 'yellow', tags: [], checklist: [], reminderAt: null },
  });
});
