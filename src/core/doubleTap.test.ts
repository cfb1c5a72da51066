import { act, renderHook } from '@testing-library/react-native';
import { acceptPress, useFirstBlockedRow, useJustChanged } from './doubleTap';

beforeEach(() => jest.useFakeTimers());
afterEach(() => jest.useRealTimers());

const pass = (ms: number) => act(() => void jest.advanceTimersByTime(ms));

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

test('content counts as just changed for half a second, and each change starts that anew', () => {
  const { result, rerender } = renderHook(
    ({ page }: { page: number }) => [useJustChanged(page), useJustChanged('open', null)],
    { initialProps: { page: 1 } },
  );
  expect(result.current).toEqual([false, true]);
  pass(600);
  rerender({ page: 2 });
  expect(result.current).toEqual([true, false]);
  pass(400);
  rerender({ page: 3 });
  pass(400);
  expect(result.current).toEqual([true, false]);
  pass(200);
  expect(result.current).toEqual([false, false]);
});

test('after search results have changed, taps count only above the first new row for half a second', () => {
  const { result, rerender } = renderHook((hits: string) => useFirstBlockedRow([...hits]), {
    initialProps: '',
  });
  const after = (hits: string, ms = 0) => {
    pass(ms);
    rerender(hits);
    return result.current;
  };
  const NONE = Infinity;
  expect([after('abc'), after('abc')]).toEqual([NONE, NONE]);
  expect([after('abd'), after('abd', 400), after('abd', 200)]).toEqual([2, 2, NONE]);
  // A longer or shorter list moves whatever is below it.
  expect([after('abde'), after('ab', 600), after('', 600), after('f', 600)]).toEqual([
    3,
    2,
    0,
    NONE,
  ]);
  // Each change blocks its own rows for its own half second.
  expect([after('gh'), after('gi', 400), after('gi', 200), after('gi', 400)]).toEqual([
    0,
    0,
    1,
    NONE,
  ]);
});
