import { onNextDay, readDraft } from './plannerDraft';

const TODAY = '2026-12-24';
const usual = {
  scope: 'subject',
  planMode: 'days',
  startDate: TODAY,
  days: 90,
  pace: 3,
  mode: 'hybrid',
  windowSize: 2,
  weighting: 'balanced',
  offDays: [],
  bufferDays: 5,
  subjectOrder: [],
  selectedSubjects: null,
};

test.each([
  ['nothing', null, {}],
  ['no JSON', '{"days": 3', {}],
  ['no record', 'null', {}],
  [
    'zeros, of which some are choices',
    '{"bufferDays":0,"days":0,"windowSize":0}',
    { bufferDays: 0, days: 0 },
  ],
  ['a value out of range', '{"days":1000000,"planMode":""}', { days: 1_000_000 }],
  [
    'numbers that are none, which nothing could show',
    '{"days":{},"pace":[3],"bufferDays":"5"}',
    {},
  ],
  [
    'lists that are none',
    '{"offDays":3,"subjectOrder":{},"selectedSubjects":"all"}',
    { selectedSubjects: [] },
  ],
])('reads %s', (_what, stored, more) => {
  expect(readDraft(stored, TODAY)).toEqual({ ...usual, ...more });
});

// The wizard is left on the 23rd, and opened again or still open on the 24th.
test.each`
  start                                 | opened          | stillOpen
  ${'2026-12-16, which was chosen'}     | ${'2026-12-24'} | ${'2026-12-16'}
  ${'2026-12-23, the day of the visit'} | ${'2026-12-24'} | ${'2026-12-24'}
  ${'2026-12-24'}                       | ${'2026-12-24'} | ${'2026-12-24'}
  ${'2026-12-30'}                       | ${'2026-12-30'} | ${'2026-12-30'}
`('a start on $start', ({ start, opened, stillOpen }) => {
  const left = { ...readDraft(null, '2026-12-23'), startDate: start.slice(0, 10) };
  expect(readDraft(JSON.stringify(left), TODAY).startDate).toBe(opened);
  expect(onNextDay(left, '2026-12-23', TODAY).startDate).toBe(stillOpen);
});
