import { act, renderHook } from '@testing-library/react-native';
import { fakeAppState } from '../../jest/appState';
import { inScreen } from '../../jest/inScreen';
import { openStore } from '../../jest/openStore';
import { scroll } from '../../jest/scroll';
import { openLayer } from './navigation/openLayers';
import { useHeldInPlace, useHeldRows } from './useHeldInPlace';

afterEach(() => jest.useRealTimers());

const HOUR = 3_600_000;
const pass = (ms: number) => act(() => void jest.advanceTimersByTime(ms));

test('a held list stays as it was until the user scrolls, leaves or changes what is shown, however late', () => {
  const screen = inScreen(openStore({}));
  jest.useFakeTimers({ now: new Date(2026, 11, 10, 9) });
  const turn = fakeAppState();
  const given = { list: 'abc', shown: 'newest first' };
  const { result, rerender } = renderHook(
    ({ list, shown }: typeof given) => useHeldInPlace(list, shown),
    { ...screen, initialProps: given },
  );

  const occasions: Record<string, () => void> = {
    scroll,
    'the app comes back': () => turn('active'),
    'a sheet opens, and closes again': () => openLayer()(),
    'another order': () => rerender({ list: 'bca', shown: 'oldest first' }),
    'a new day': () => pass(15 * HOUR),
    'another screen': screen.leave,
  };
  for (const [occasion, release] of Object.entries(occasions)) {
    rerender(given);
    act(() => result.current.hold());
    rerender({ ...given, list: 'bca' });
    pass(HOUR / 6);
    expect([occasion, result.current.settled]).toEqual([occasion, 'abc']);
    act(() => void release());
    expect([occasion, result.current.settled]).toEqual([occasion, 'bca']);
  }
});

test('a tap on a list whose release isn’t drawn yet holds it as it is drawn', () => {
  const { result, rerender } = renderHook((list: string) => useHeldInPlace(list), {
    ...inScreen(openStore({})),
    initialProps: 'abc',
  });
  act(() => result.current.hold());
  rerender('bca');
  let closeSheet!: () => void;
  act(() => {
    closeSheet = openLayer();
    result.current.hold();
  });
  expect(result.current.settled).toBe('abc');
  act(closeSheet);
});

test('a held row shows its latest state, also once it has left the list; rows that arrive stand at the end', () => {
  const [open, done] = [{ _id: 'a' }, { _id: 'a', isDone: true }];
  const [other, added] = [{ _id: 'b' }, { _id: 'c' }];
  const { result, rerender } = renderHook((rows: { _id: string }[]) => useHeldRows(rows), {
    initialProps: [open, other],
  });
  const shown = () => {
    const { settled, added: since, asNow } = result.current;
    return [...settled, ...since].map(asNow);
  };
  act(() => result.current.hold(done));
  for (const rows of [[open, other], [other]]) {
    rerender(rows);
    expect(shown()).toEqual([done, other]);
  }
  rerender([added, other]);
  expect(shown()).toEqual([done, other, added]);
  act(() => result.current.hold(open));
  expect(shown()).toEqual([open, other, added]);
  act(() => result.current.hold(done));
  rerender([added, other]);
  const drawn = result.current.settled;
  scroll();
  expect(shown()).toEqual([added, other]);
  // A deferred list still draws the rows from before the scroll, with their latest state.
  expect(drawn.map(result.current.asNow)).toEqual([done, other]);
});
