/*
 * Checks which cards count as near the viewport, where a scroll position goes when cards change
 * height, and for which window a measured height holds.
 */
import { act, renderHook } from '@testing-library/react-native';
import { Dimensions } from 'react-native';
import type { StickyNote } from '../../../api/shapes/notes';
import { cardsIn, endsOf, movedOffset, useHeights } from './nearby';

test.each([0, 95, 210, 480, 700])('from %i on, all that is in sight is drawn', (top) => {
  const heights = [90, 190, 40, 290, 90];
  const ends = endsOf(heights, 10);
  // The ends are 100, 300, 350, 650 and 750. From 210 to 360, the cards 1 to 3 are in sight.
  const { from, until } = cardsIn(ends, { top, bottom: top + 150 });
  const drawn = ends.map((_, index) => index >= from && index < until);
  const inSight = ends.map((end, index) => end > top && end - heights[index]! - 10 < top + 150);
  expect(drawn).toEqual(inSight);
});

test.each([
  [0, 0],
  [50, 30],
  [100, 60],
  [250, 135],
  [300, 160],
])('what lay at %i is at %i in a wider window, and back again', (narrow, wide) => {
  // The ends are 100, 300, 350 and 60, 160, 200. At 250, three quarters of the second card are
  // passed: 60 + 0.75 × 100 = 135.
  const [narrowEnds, wideEnds] = [endsOf([90, 190, 40], 10), endsOf([50, 90, 30], 10)];
  expect(movedOffset(narrow, narrowEnds, wideEnds)).toBe(wide);
  expect(movedOffset(wide, wideEnds, narrowEnds)).toBe(narrow);
});

test('the height of a card holds for the width of the window in which it was drawn', () => {
  const note = { _id: 'n', title: 'Writs' } as StickyNote;
  const window = Dimensions.get('window');
  const turn = (width: number) => act(() => Dimensions.set({ window: { ...window, width } }));
  turn(360);
  const { result } = renderHook(useHeights);
  act(() => result.current.keepHeight(note, 282));
  turn(740);
  // Nothing was measured at this width, so an estimate comes back.
  expect(result.current.heightOf(note)).not.toBe(282);
  act(() => result.current.keepHeight(note, 194));
  turn(360);
  expect(result.current.heightOf(note)).toBe(282);
});
