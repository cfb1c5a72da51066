import type { RevisionEntry } from '../../../api/shapes/study';
import { comingUp } from './comingUp';

const due = (subTopic: string, moment: string, topic = '') =>
  ({ subTopic, topic, nextRevisionAt: new Date(moment).toISOString() }) as RevisionEntry;

test.each([
  [
    [due('Levies', '2026-12-24T06:00'), due('', '2026-12-26T07:00', 'Banks')],
    'Levies in 0d · Banks in 2d',
  ],
  [
    ['24T18:36', '25T18:36', '25T07:00', '27T08:00', '28T08:00'].map((at) =>
      due('Tax', `2026-12-${at}`),
    ),
    'Tax in 0d · Tax in 1d · Tax in 1d · +2 more',
  ],
  [
    ['Constitutional amendments', 'समानतेचा हक्क आणि सामाजिक न्याय', 'Tax'].map((title) =>
      due(title, '2026-12-25T08:00'),
    ),
    'Constitutional… in 1d · समानतेचा हक्क… in 1d · Tax in 1d',
  ],
  [
    [due('Fundamental rights and duties', '2026-12-25T08:00')],
    'Fundamental rights and duties in 1d',
  ],
])('what comes up, at eight in the morning and at nine in the evening: %#', (entries, text) => {
  for (const time of ['08:00', '21:00']) {
    const now = Date.parse(`2026-12-24T${time}`);
    expect(comingUp(entries, now).replaceAll('\u00a0', ' ')).toBe(text);
  }
});
