import { act, renderHook } from '@testing-library/react-native';
import type { ScrollView, View } from 'react-native';
import { topWithin } from '../../../ui/topWithin';
import { useJumps } from './useJumps';

jest.mock('../../../ui/topWithin');

/** A page that has jumped to a place 500 below its top. */
function jumped() {
  jest.useFakeTimers();
  jest.mocked(topWithin).mockReturnValue(500);
  const { result } = renderHook(useJumps);
  const scrollTo = jest.fn();
  result.current.following.ref.current = { scrollTo } as unknown as ScrollView;
  result.current.placeOf('progress')({} as View);
  act(() => result.current.jump('progress'));
  act(() => jest.advanceTimersByTime(120));
  expect(scrollTo).toHaveBeenLastCalledWith({ y: 492, animated: true });

  jest.advanceTimersByTime(5000);
  jest.mocked(topWithin).mockReturnValue(900);
  return { scrollTo, following: result.current.following };
}

test('the page stays at the place while the cards above it fill', () => {
  const { scrollTo, following } = jumped();
  following.onContentSizeChange();
  expect(scrollTo).toHaveBeenLastCalledWith({ y: 892, animated: false });
});

test.each<[string, (following: ReturnType<typeof jumped>['following']) => void]>([
  ['a finger', ({ onTouchStart }) => onTouchStart()],
  ['a mouse', ({ onWheel }) => onWheel()],
  ['a screen reader, of which nothing is told,', () => jest.advanceTimersByTime(20_000)],
])('it is not taken from where %s has scrolled since', (_who, scroll) => {
  const { scrollTo, following } = jumped();
  scrollTo.mockClear();
  scroll(following);
  following.onContentSizeChange();
  expect(scrollTo).not.toHaveBeenCalled();
});
