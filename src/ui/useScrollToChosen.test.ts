import { act, renderHook } from '@testing-library/react-native';
import type { LayoutChangeEvent, ScrollView } from 'react-native';
import { useScreenSize } from '../platform/useScreenSize';
import { useScrollToChosen } from './useScrollToChosen';

const ROOM = 300;

test.each([
  ['is in sight', { x: 200, width: 100 }, []],
  ['is hidden', { x: 400, width: 100 }, [300, 300]],
  ['is longer than the line', { x: 200, width: 500 }, [200, 200]],
])('a line is scrolled to its chosen chip, which %s', (_, layout, expected) => {
  const { result } = renderHook(() => useScrollToChosen(useScreenSize().width - ROOM));
  const { line, showChosen } = result.current;
  const scrollTo = jest.fn();
  line.ref.current = { scrollTo } as unknown as ScrollView;
  const layOut = () => act(() => showChosen({ nativeEvent: { layout } } as LayoutChangeEvent));
  layOut();
  line.onLayout();
  line.onTouchStart();
  layOut();
  line.onLayout();
  expect(scrollTo.mock.calls).toEqual(expected.map((x) => [{ x, animated: false }]));
});
