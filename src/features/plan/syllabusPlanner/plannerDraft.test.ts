/*
 * Checks how `readDraft` copes with stored drafts that are missing, broken or outdated. A fixed
 * current day makes the rules for the start date repeatable.
 */
import { readDraft } from './plannerDraft';

const TODAY = '2026-12-24';
/**
 * The draft expected when nothing usable is stored. Each case below names just its differences
 * from it.
 */
const usual = {
  scope: 'subject',
  planMode: 'days',
  startDate: TODAY,
  visitedOn: TODAY,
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

// Zero survives for `days` and `bufferDays`, which accept any number, but a `windowSize` of 0
// becomes 2. A start on 17 December is kept if the last visit was today and moved to today if it
// was yesterday. A text in place of the selected subjects gives an empty list, not null, since
// null would mean all of them.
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
  ['a start that has passed', '{"startDate":"2026-12-23"}', {}],
  [
    "yesterday's choice of a start in the past",
    '{"startDate":"2026-12-17","visitedOn":"2026-12-23"}',
    {},
  ],
  ["today's", '{"startDate":"2026-12-17","visitedOn":"2026-12-24"}', { startDate: '2026-12-17' }],
  ['a start to come', '{"startDate":"2026-12-30"}', { startDate: '2026-12-30' }],
  [
    'lists that are none',
    '{"offDays":3,"subjectOrder":{},"selectedSubjects":"all"}',
    { selectedSubjects: [] },
  ],
])('reads %s', (_what, stored, more) => {
  // `more` is spread last so that it overrides the usual values.
  expect(readDraft(stored, TODAY)).toEqual({ ...usual, ...more });
});
