/*
 * Checks how long useJumps keeps the page at a section. The position of the section is mocked and
 * the timers are fake, so a test can move the section and let time pass, then report a change of
 * content size and see whether the page scrolls again.
 */
import { act, renderHook } from '@testing-library/react-native';
import type { ScrollView, View } from 'react-native';
import { topWithin } from '../../../ui/topWithin';
import { useJumps } from './useJumps';

jest.mock('../../../ui/topWithin');

/** A page that has jumped to a section 500 below its top. */
function jumped() {
  jest.useFakeTimers();
  jest.mocked(topWithin).mockReturnValue(500);
  const { result } = renderHook(useJumps);
  const scrollTo = jest.fn();
  result.current.scrollProps.ref.current = { scrollTo } as unknown as ScrollView;
  // Any object will do as the view, because the mocked topWithin never measures it.
  result.current.sectionRef('progress')({} as View);
  act(() => result.current.jump('progress'));
  // The first jump waits 120 ms before it scrolls. The target is 500 less the margin of 8, and the
  // scroll is animated as less than 800 ms have passed.
  act(() => jest.advanceTimersByTime(120));
  expect(scrollTo).toHaveBeenLastCalledWith({ y: 492, animated: true });

  // Past the 800 ms of the animation but within the 20 seconds of the hold: the page must still
  // follow the section, now without animation.
  jest.advanceTimersByTime(5000);
  jest.mocked(topWithin).mockReturnValue(900);
  return { scrollTo, scrollProps: result.current.scrollProps };
}

test('the page stays at the section while the cards above it fill', () => {
  const { scrollTo, scrollProps } = jumped();
  scrollProps.onContentSizeChange();
  expect(scrollTo).toHaveBeenLastCalledWith({ y: 892, animated: false });
});

// A touch or the wheel releases the section at once. The last row reports no event, so only the
// age of the jump, now over 20 seconds, can end the hold.
test.each<[string, (scrollProps: ReturnType<typeof jumped>['scrollProps']) => void]>([
  ['a finger', ({ onTouchStart }) => onTouchStart()],
  ['a mouse', ({ onWheel }) => onWheel()],
  ['a screen reader, of which nothing is told,', () => jest.advanceTimersByTime(20_000)],
])('it is not taken from where %s has scrolled since', (_who, scroll) => {
  const { scrollTo, scrollProps } = jumped();
  scrollTo.mockClear();
  scroll(scrollProps);
  scrollProps.onContentSizeChange();
  expect(scrollTo).not.toHaveBeenCalled();
});
