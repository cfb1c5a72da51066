/*
 * Checks which presses `acceptPress` lets through: taps by their time and distance, presses by a
 * key however quick, and taps that follow the end of a wait begun with `startWaiting`. The tests
 * feed it a row of presses and write each answer as + or -, or compare it directly.
 */
import { renderHook } from '@testing-library/react-native';
import { DeviceEventEmitter } from 'react-native';
import { acceptPress, startWaiting } from './acceptPress';
import { useBrowserBack } from './navigation/browserBack';

/** The time in ms, the distance from the first tap, and whether people tap the control fast. */
type Tap = [at: number, x?: number, repeats?: boolean];

/**
 * Moves on by 10 s before each test, as `acceptPress` remembers earlier taps across calls: a
 * test's first tap must not seem to follow the last test's.
 */
let start = 0;
beforeEach(() => void (start += 10_000));

// A tap is measured against the last accepted one: of taps at 0, 200 and 400 ms the third counts,
// though it comes 200 ms after the second. Fast tapping needs `repeats` on both taps, as the last
// two rows show.
test.each<[what: string, accepted: string, taps: Tap[]]>([
  ['a double tap', '+-', [[0], [290, 20]]],
  ['calm taps, however late a busy phone delivers them', '+++', [[0], [350], [700]]],
  ['a quick tap on something else', '++', [[0], [90, 30]]],
  ['a tap after one that was ignored', '+-+', [[0], [200], [400]]],
  [
    'an impatient thumb on a stepper',
    '+++',
    [
      [0, 0, true],
      [80, 0, true],
      [160, 0, true],
    ],
  ],
  [
    'two small keys',
    '++',
    [
      [0, 0, true],
      [80, 20, true],
    ],
  ],
  ['a stepper that the first tap has brought', '+-', [[0], [150, 0, true]]],
  ['something else where a stepper was', '+-', [[0, 0, true], [150]]],
])('%s: %s', (_, accepted, taps) => {
  // What a phone calls the time of the touch, and what a browser does.
  for (const time of ['timestamp', 'timeStamp']) {
    start += 10_000;
    const answers = taps.map(([at, x = 0, repeats]) =>
      acceptPress({ nativeEvent: { pageX: 90 + x, pageY: 500, [time]: start + at } }, repeats),
    );
    expect(answers.map((isAccepted) => (isAccepted ? '+' : '-')).join('')).toBe(accepted);
  }
});

const CORNER = { pageX: 0, pageY: 0 };

test.each<[where: string, press: (timeStamp: number) => object]>([
  ['a button in a browser', (timeStamp) => ({ nativeEvent: { ...CORNER, timeStamp, detail: 0 } })],
  ['a tab in a browser', (timeStamp) => ({ timeStamp })],
  ['a phone, as by a screen reader', () => ({ nativeEvent: {} })],
])('quick presses by a key count, and are no first taps: on %s', (_, press) => {
  expect([acceptPress(press(start)), acceptPress(press(start + 50))]).toEqual([true, true]);
  // A tap in that very corner, 50 ms after the last key press: it would be ignored if that press
  // were remembered as a tap.
  expect(acceptPress({ nativeEvent: { ...CORNER, timeStamp: start + 100 } })).toBe(true);
});

// Each step is a time in ms and an event, in the order in which the app hears of them. In the
// first row the answer comes at 1200: taps 50 and 250 ms later are ignored, one 350 ms later
// counts.
test.each<[what: string, accepted: string, steps: string]>([
  ['a tap just after it', '+--+', '0 tap, 50 wait, 1200 answer, 1250 tap, 1450 tap, 1550 tap'],
  ['a tap from before it that arrives later', '+-', '0 tap, 50 wait, 1200 answer, 1150 tap'],
  [
    'a busy phone hears late of the first',
    '+-',
    '2000 back, 0 tap, 2050 wait, 2800 answer, 3050 tap',
  ],
  ['a tap on something else', '++', '0 tap, 50 wait, 1200 answer, 1210 elsewhere'],
  [
    'one that is no answer to the last tap',
    '+++',
    '0 tap, 50 wait, 900 elsewhere, 950 answer, 1300 elsewhere',
  ],
  [
    'a prompt one is like a late one',
    '+--+',
    '0 tap, 10 wait, 280 answer, 290 tap, 550 tap, 600 tap',
  ],
  [
    'the screen that it opens loads in turn',
    '+-',
    '0 tap, 50 wait, 4000 answer, 4600 wait, 7000 answer, 7100 tap',
  ],
  [
    'taps on what still waits, and just after it',
    '++-+',
    '0 tap, 50 wait, 1500 tap, 3000 answer, 3100 tap, 3350 tap',
  ],
  ['a refetch is none', '++', '0 tap, 1500 wait, 2500 answer, 2600 tap'],
  ["nor is the system's back action", '++', '0 tap, 50 wait, 800 back, 810 answer, 900 tap'],
  ['a keypad that checks each key', '++', '0 key, 50 wait, 500 answer, 550 key'],
  ['a keypad that it has brought', '+-', '0 tap, 50 wait, 500 answer, 550 key'],
])('a late answer: %s: %s', (_, accepted, steps) => {
  renderHook(useBrowserBack);
  const now = jest.spyOn(performance, 'now');
  const ends: (() => void)[] = [];
  const taps: boolean[] = [];
  let latest = 0;
  for (const [at, what] of steps.split(', ').map((step) => step.split(' '))) {
    // The clock doesn't go back: in "1200 answer, 1150 tap" the tap is handled at 1200, but its
    // touch still carries 1150.
    latest = Math.max(latest, Number(at));
    now.mockReturnValue(start + latest);
    if (what === 'wait') ends.push(startWaiting());
    else if (what === 'answer') ends.pop()!();
    else if (what === 'back') DeviceEventEmitter.emit('hardwareBackPress');
    else {
      const pageX = what === 'elsewhere' ? 300 : 90;
      const touch = { pageX, pageY: 500, timestamp: start + Number(at) };
      taps.push(acceptPress({ nativeEvent: touch }, what === 'key'));
    }
  }
  // Before the check, so that a failure doesn't leave the clock mocked.
  now.mockRestore();
  expect(taps.map((isAccepted) => (isAccepted ? '+' : '-')).join('')).toBe(accepted);
});
