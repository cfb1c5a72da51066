/*
 * Checks how stored or typed settings become usable values, and how laps are measured. Most cases
 * feed in unusable input and expect a fallback instead of an error.
 */
import {
  BREAK_MINUTES,
  FOCUS_MINUTES,
  modeAtOpening,
  storedLaps,
  storedMinutes,
  wholeWithin,
  withLap,
} from './focusSettings';

// A countdown that was used last isn't reopened by itself; it has to be asked for.
it.each([
  [undefined, 'pomodoro', 'pomodoro'],
  [undefined, 'countdown', 'stopwatch'],
  [undefined, null, 'stopwatch'],
  ['countdown', 'pomodoro', 'countdown'],
  ['other' as 'countdown', 'pomodoro', 'pomodoro'],
] as const)('asked for %s after %s, opens the %s', (asked, stored, mode) => {
  expect(modeAtOpening(asked, stored)).toBe(mode);
});

// Number() trims spaces, turns null and empty text into 0, and gives NaN for "8h". Zero, negative
// and non-finite results all fall back to 480.
it.each([
  ['3', 3],
  [' 90 ', 90],
  ['', 480],
  [null, 480],
  ['0', 480],
  ['-5', 480],
  ['Infinity', 480],
  ['8h', 480],
])('reads the stored minutes %j as %s', (stored, minutes) => {
  expect(storedMinutes(480)(stored)).toBe(minutes);
});

it.each([
  [0, FOCUS_MINUTES, 1],
  [500, FOCUS_MINUTES, 180],
  [2.5, FOCUS_MINUTES, 3],
  [500, BREAK_MINUTES, 60],
])('takes a length of %s within %o as %s', (typed, range, minutes) => {
  expect(wholeWithin(typed, range)).toBe(minutes);
});

it('measures each lap from the one before, also after the time was set back', () => {
  // Traced: 65.9 is floored to 65, the same 65 again gives 0, 100 gives 35, and 30 would give -70
  // but is held at 0.
  const laps = [65.9, 65, 100, 30].reduce(withLap, []);
  expect(laps.map(({ n, total, split }) => [n, total, split])).toEqual([
    [4, 30, 0],
    [3, 100, 35],
    [2, 65, 0],
    [1, 65, 65],
  ]);
});

// The first four make parsing or destructuring throw. The last one parses, but its laps aren't a
// list.
it.each([null, '', 'null', '[', '{"date":"2026-03-01","laps":7}'])(
  'finds no laps in %j',
  (stored) => {
    expect(storedLaps(stored).laps).toEqual([]);
  },
);
