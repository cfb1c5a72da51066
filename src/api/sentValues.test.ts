import { isSentValue } from './sentValues';

const AT = '2026-05-08T06:00:00.123Z';

test.each<[string, sent: unknown, given: unknown]>([
  ['a text with its spaces tidied', ' Read  5 maps ', 'Read 5 maps'],
  ['a moment without its milliseconds', AT, '2026-05-08T06:00:00Z'],
  ['a moment in another zone', AT, '2026-05-08T11:30:00.123+05:30'],
  ['a moment as a text', Date.parse(AT), AT],
  ['a moment as a number', AT, Date.parse(AT)],
  ['a day as its midnight', '2026-05-08', '2026-05-08T00:00:00+05:30'],
  ['days in another order', ['sun', 'mon'], ['mon', 'sun']],
  ['tags with their spaces tidied', [' Polity', 'Acts'], ['Polity', 'Acts']],
  [
    'what is empty left out',
    { text: 'Maps', exam: '', tags: [], source: { topic: '' } },
    { text: 'Maps' },
  ],
  ['an item with more fields', [{ text: 'Maps', done: false }], [{ _id: 'i', text: 'Maps' }]],
])('%s is what was sent', (_, sent, given) => {
  expect(isSentValue(given, sent)).toBe(true);
});

test.each<[string, sent: unknown, given: unknown]>([
  ['another number', 200, 700],
  ['a number written otherwise', '5', '05'],
  ['another moment of that second', AT, '2026-05-08T06:00:00.900Z'],
  ['the next second', AT, '2026-05-08T06:00:02Z'],
  ['only the day of a moment', AT, '2026-05-08'],
  ['the next day', '2026-05-08', '2026-05-09T00:00:00Z'],
  ['nothing', { text: 'Maps', dueDate: '2026-05-08' }, { text: 'Maps' }],
  ['something where nothing was sent', { text: 'Maps', exam: '' }, { text: 'Maps', exam: 'Bank' }],
  ['one day more', ['mon'], ['mon', 'sun']],
  ['a checklist in another order', [{ text: 'A' }, { text: 'B' }], [{ text: 'B' }, { text: 'A' }]],
])('%s is something else', (_, sent, given) => {
  expect(isSentValue(given, sent)).toBe(false);
});
