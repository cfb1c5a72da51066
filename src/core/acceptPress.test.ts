import { acceptPress } from './acceptPress';

/** The time in ms, the distance from the first tap, and whether people tap the control fast. */
type Tap = [at: number, x?: number, repeats?: boolean];

let start = 0;
beforeEach(() => void (start += 10_000));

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
  expect(acceptPress({ nativeEvent: { ...CORNER, timeStamp: start + 100 } })).toBe(true);
});
