/*
 * Checks the line that comingUp writes at moment 0: overdue counts as 0d, 30 hours as 2d but 24.05
 * as 1d, and of five entries two are merely counted.
 */
import type { RevisionEntry } from '../../api/shapes/study';
import { comingUp } from './comingUp';

const inHours = (subTopic: string, hours: number, topic = '') =>
  ({ subTopic, topic, nextRevisionAt: new Date(hours * 3_600_000).toISOString() }) as RevisionEntry;

test.each([
  [[inHours('Levies', -1), inHours('', 30, 'Banks')], 'Levies in 0d · Banks in 2d'],
  [
    [1, 24.05, 49, 73, 97].map((at) => inHours('Tax', at)),
    'Tax in 1d · Tax in 1d · Tax in 3d · +2 more',
  ],
  [
    ['Constitutional amendments', 'समानतेचा हक्क आणि सामाजिक न्याय', 'Tax'].map((title) =>
      inHours(title, 24),
    ),
    'Constitutional… in 1d · समानतेचा हक्क… in 1d · Tax in 1d',
  ],
  [[inHours('Fundamental rights and duties', 24)], 'Fundamental rights and duties in 1d'],
])('what comes up: %#', (entries, text) => {
  // Non-breaking spaces become plain ones, so the expected texts stay readable.
  expect(comingUp(entries, 0).replaceAll('\u00a0', ' ')).toBe(text);
});
