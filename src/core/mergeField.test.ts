import { mergeField } from './mergeField';

test.each<[string, name: string, older: unknown, newer: unknown, both: unknown]>([
  ['a text has both, one below the other', 'text', 'Read', 'Revise', 'Read\nRevise'],
  ['a title has one line', 'title', 'Courts', 'Writs', 'Courts, Writs'],
  ['the same text stands there once', 'text', 'Read', ' Read', ' Read'],
  ['nothing takes no text away', 'text', 'Read', '', 'Read'],
  ['of a choice, the newer one counts', 'priority', 'high', 'low', 'low'],
  ['of a day too', 'dueDate', '2026-12-31', '2027-01-01', '2027-01-01'],
  ['a day that was chosen stays', 'dueDate', '2026-12-31', '', '2026-12-31'],
  ['a list has the entries of both', 'tags', ['a', 'b'], ['b', 'c'], ['a', 'b', 'c']],
])('of what was written twice, %s', (_, name, older, newer, both) =>
  expect(mergeField(name, older, newer)).toEqual(both),
);
