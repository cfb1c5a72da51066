import { cardsIn, endsOf } from './nearby';

test.each([0, 95, 210, 480, 700])('from %i on, all that is in sight is drawn', (top) => {
  const heights = [90, 190, 40, 290, 90];
  const ends = endsOf(heights, 10);
  const { from, until } = cardsIn(ends, { top, bottom: top + 150 });
  const drawn = ends.map((_, index) => index >= from && index < until);
  const inSight = ends.map((end, index) => end > top && end - heights[index]! - 10 < top + 150);
  expect(drawn).toEqual(inSight);
});
