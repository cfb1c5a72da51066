/*
 * Checks from which day an extension is counted: the deadline, or today if the deadline is long
 * past.
 */
import { extendedEnd } from './extensions';

const TODAY = '2026-12-10';

// The second deadline passed five days ago, but seven days more lead to 12 December, which is
// still to come, so it counts from the deadline. The third would only reach 27 November, so it
// counts from today.
test.each([
  ['2026-12-20', ['2026-12-27', '2027-01-04', '2027-01-19']],
  ['2026-12-05', ['2026-12-12', '2026-12-20', '2027-01-04']],
  ['2026-11-20', ['2026-12-17', '2026-12-25', '2027-01-09']],
])('a deadline of %s is moved by 7, 15 and 30 days to %j', (endDate, moved) => {
  expect([7, 15, 30].map((days) => extendedEnd(endDate, days, TODAY))).toEqual(moved);
});
