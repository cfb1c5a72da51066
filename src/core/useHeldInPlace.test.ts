import { act, renderHook } from '@testing-library/react-native';
import { fakeAppState } from '../../jest/appState';
import { inScreen } from '../../jest/inScreen';
import { openStore } from '../../jest/openStore';
import { scrollProps } from '../platform/scrolling';
import { openLayer } from './navigation/openLayers';
import { useHeldInPlace, useHeldRows } from './useHeldInPlace';

afterEach(() => jest.useRealTimers());

const pass = (ms: number) => act(() => void jest.advanceTimersByTime(ms));

test('rows that taps move keep their places until nobody taps, or somebody scrolls or leaves', () => {
  const screen = inScreen(openStore({}));
  jest.useFakeTimers();
  const turn = fakeAppState();
  const given = { list: 'abc', shown: 'newest first' };
  const { result, rerender } = renderHook(
    ({ list, shown }: typeof given) => useHeldInPlace(list, shown),
    { ...screen, initialProps: given },
  );
  const tap = () => {
    act(() => result.current.hold());
    rerender({ ...given, list: 'bca' });
  };

  for (let taps = 0; taps < 5; taps++) {
    tap();
    pass(1_900);
    expect(result.current.settled).toBe('abc');
  }
  pass(200);
  expect(result.current.settled).toBe('bca');

  let closeSheet = () => {};
  for (const letGo of [
    () => scrollProps.onTouchCancel?.(),
    () => turn('background'),
    () => (closeSheet = openLayer()),
    () => rerender({ list: 'bca', shown: 'oldest first' }),
    screen.leave,
  ]) {
    rerender(given);
    tap();
    expect(result.current.settled).toBe('abc');
    act(() => void letGo());
    expect(result.current.settled).toBe('bca');
  }
  closeSheet();
});

test('a held row shows what the tap did, also once it has left the list', () => {
  jest.useFakeTimers();
  const [open, done, other] = [{ _id: 'a' }, { _id: 'a', isDone: true }, { _id: 'b' }];
  const { result, rerender } = renderHook((rows: { _id: string }[]) => useHeldRows(rows), {
    initialProps: [open, other],
  });
  const shown = () => result.current.settled.map(result.current.asNow);
  act(() => result.current.hold());
  for (const rows of [[done!, other], [other]]) {
    rerender(rows);
    expect(shown()).toEqual([done, other]);
  }
  pass(2_000);
  expect(shown()).toEqual([other]);
});
