import { cardsIn, endsOf } from './nearby';

test.each([0, 95, 210, 480, 700])(
  'from %i on, all that is in sight is drawn, where it lay',
  (top) => {
    const heights = [90, 190, 40, 290, 90];
    const ends = endsOf(heights, 10);
    const { from, until, above, below } = cardsIn(ends, { top, bottom: top + 150 });
    const drawn = ends.map((_, index) => index >= from && index < until);
    const inSight = ends.map((end, index) => end > top && end - heights[index]! - 10 < top + 150);
    expect(drawn).toEqual(inSight);
    const room = endsOf(heights.slice(from, until), 10).at(-1) ?? 0;
    expect(above + room + below).toBe(750);
    expect(above).toBe(ends[from - 1] ?? 0);
  },
);
