import { mergeField } from './mergeField';

test.each<[string, name: string, older: unknown, newer: unknown, both: unknown]>([
  ['texts are put on separate lines', 'text', 'Read', 'Revise', 'Read\nRevise'],
  ['titles are put on one line', 'title', 'Courts', 'Writs', 'Courts, Writs'],
  ['equal texts are not repeated', 'text', 'Read', ' Read', ' Read'],
  ['an empty text deletes nothing', 'text', 'Read', '', 'Read'],
  ['the newer choice counts', 'priority', 'high', 'low', 'low'],
  ['the newer day counts', 'dueDate', '2026-12-31', '2027-01-01', '2027-01-01'],
  ['a chosen day stays if the newer draft has none', 'dueDate', '2026-12-31', '', '2026-12-31'],
  ['a list has the entries of both', 'tags', ['a', 'b'], ['b', 'c'], ['a', 'b', 'c']],
])('two drafts are merged: %s', (_, name, older, newer, both) =>
  expect(mergeField(name, older, newer)).toEqual(both),
);
