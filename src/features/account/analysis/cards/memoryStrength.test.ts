/*
 * Checks the shares, tone and headline that `computeMemoryStrength` derives from the solid, fading
 * and learning counts.
 */
import { computeMemoryStrength } from './memoryStrength';

const SOLID = "Everything you've answered is still solid";

// The tone follows the solid share: 70% is emerald, 30% is still amber and 20% is rose. Where
// fading and learning tie at 20, the headline names the fading ones. Shares are rounded one by
// one, so three equal counts give 33.3 each and not quite 100 together.
test.each([
  [
    [420, 130, 50],
    [70, 21.7, 8.3],
    'emerald',
    "130 answered questions haven't been seen in 30 days",
  ],
  [[10, 20, 20], [20, 40, 40], 'rose', "20 answered questions haven't been seen in 30 days"],
  [[0, 0, 1], [0, 0, 100], 'rose', '1 question is still working through the review ladder'],
  [[3, 1, 0], [75, 25, 0], 'emerald', "1 answered question hasn't been seen in 30 days"],
  [[1, 1, 1], [33.3, 33.3, 33.3], 'amber', "1 answered question hasn't been seen in 30 days"],
  [[59.6, 0, 0], [100, 0, 0], 'emerald', SOLID],
  [[3, 7, 0], [30, 70, 0], 'amber', "7 answered questions haven't been seen in 30 days"],
])('%j', ([solid, fading, learning], shares, tone, headline) => {
  const computed = computeMemoryStrength({ solid, fading, learning });
  expect(computed).toMatchObject({ hasData: true, solidPct: shares[0], tone, headline });
  expect(computed.segments.map(({ pct }) => pct)).toEqual(shares);
});

// Only solid, fading and learning make up the total.
test('nothing answered is nothing to remember, whatever else is counted', () => {
  expect(computeMemoryStrength({ solved: 4, mastered: 2 })).toMatchObject({
    hasData: false,
    headline: '',
  });
});
