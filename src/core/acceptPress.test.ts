import { acceptPress, forgetPress, startWaiting } from './acceptPress';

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

type Step = [
  at: number,
  what: 'tap' | 'tap elsewhere' | 'key on a keypad' | 'wait' | 'answer' | 'back',
];

test.each<[what: string, accepted: string, steps: Step[]]>([
  [
    'a tap just after a late answer is ignored, a later one counts',
    '+--+',
    [
      [0, 'tap'],
      [50, 'wait'],
      [1200, 'answer'],
      [1250, 'tap'],
      [1650, 'tap'],
      [1750, 'tap'],
    ],
  ],
  [
    'a tap that was made before the answer, and arrives after it',
    '+-',
    [
      [0, 'tap'],
      [50, 'wait'],
      [1200, 'answer'],
      [1150, 'tap'],
    ],
  ],
  [
    'something else can be tapped at once, and its own answer is awaited',
    '+++-',
    [
      [0, 'tap'],
      [50, 'wait'],
      [900, 'tap elsewhere'],
      [1200, 'answer'],
      [1300, 'tap'],
      [1310, 'wait'],
      [1900, 'answer'],
      [1950, 'tap'],
    ],
  ],
  [
    'a prompt answer blocks only double taps',
    '+-+',
    [
      [0, 'tap'],
      [10, 'wait'],
      [280, 'answer'],
      [290, 'tap'],
      [350, 'tap'],
    ],
  ],
  [
    'the screen that an answer has opened loads in its turn',
    '+-',
    [
      [0, 'tap'],
      [50, 'wait'],
      [4000, 'answer'],
      [4600, 'wait'],
      [7000, 'answer'],
      [7100, 'tap'],
    ],
  ],
  [
    'a refetch',
    '++',
    [
      [0, 'tap'],
      [1500, 'wait'],
      [2500, 'answer'],
      [2600, 'tap'],
    ],
  ],
  [
    "the system's back action",
    '++',
    [
      [0, 'tap'],
      [50, 'wait'],
      [800, 'back'],
      [810, 'answer'],
      [900, 'tap'],
    ],
  ],
  [
    'a keypad that checks each key',
    '++',
    [
      [0, 'key on a keypad'],
      [50, 'wait'],
      [500, 'answer'],
      [550, 'key on a keypad'],
    ],
  ],
  [
    'a keypad that the answer has brought',
    '+-',
    [
      [0, 'tap'],
      [50, 'wait'],
      [500, 'answer'],
      [550, 'key on a keypad'],
    ],
  ],
])('on a slow line: %s: %s', (_, accepted, steps) => {
  // Touches have another clock than the app.
  const now = jest.spyOn(performance, 'now');
  const ends: (() => void)[] = [];
  const answers: boolean[] = [];
  const did = {
    wait: () => ends.push(startWaiting()),
    answer: () => ends.pop()!(),
    back: forgetPress,
  };
  let latest = 0;
  for (const [at, what] of steps) {
    latest = Math.max(latest, at);
    now.mockReturnValue(start * 7 + latest);
    if (what in did) {
      did[what as keyof typeof did]();
      continue;
    }
    const touch = { pageX: what === 'tap elsewhere' ? 300 : 90, pageY: 500, timestamp: start + at };
    answers.push(acceptPress({ nativeEvent: touch }, what === 'key on a keypad'));
  }
  now.mockRestore();
  expect(answers.map((isAccepted) => (isAccepted ? '+' : '-')).join('')).toBe(accepted);
});
