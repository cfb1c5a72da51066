/*
 * Checks the planner step by step and then as a whole: weighing units, ordering them across
 * subjects, finding study days, projecting an end and laying units on dates. Most tables use small
 * made-up units and compare compact strings, so that a whole order or schedule can be read at a
 * glance. The complete plans run on a sample syllabus with today fixed at 2026-12-24, which keeps
 * them independent of the clock.
 */
import { planOf, syllabus, tick, unit } from '../../../jest/samplePlan';
import { assignDates, generatePlan, orderBacklog, paceWarning } from './generatePlan';
import { buildStudiedSet, unitWeight, type PlanUnit } from './planUnits';
import { buildStudyDays, projectEndDate } from './studyDays';

// 2026-12-24 is a Thursday.

test.each([
  [undefined, 1],
  [0, 1],
  [22, 1],
  [23, 2],
  [37, 2],
  [38, 3],
  [67, 4],
  [68, 5],
  [1000, 5],
])('%p questions weigh %i, and 1 where subtopics are counted', (questionCount, weight) => {
  // The weight rises in steps, as from 1 at 22 questions to 2 at 23, and stays between 1 and 5.
  // The cast lets undefined stand for a missing count.
  expect(unitWeight({ questionCount: questionCount as number })).toBe(weight);
  expect(unitWeight({ questionCount: questionCount as number }, 'count')).toBe(1);
});

const groups = [
  ...['A1', 'A2', 'A3', 'A4'].map((name) => unit(name, 'A')),
  ...['B1', 'B2'].map((name) => unit(name, 'B')),
  ...['C1', 'C2'].map((name) => unit(name, 'C')),
];

// The subject with the smallest studied share goes next, and the earlier one wins a tie. After A1
// and B1 the shares are 1/4 and 1/2, so A2 follows, and A3 at 1/2 each. A window of 1 is raised to
// 2. In a given order, unknown and repeated subjects drop out, and unlisted ones come last.
test.each([
  [{}, 'A1 B1 A2 A3 B2 A4 C1 C2'],
  [{ windowSize: 1 }, 'A1 B1 A2 A3 B2 A4 C1 C2'],
  [{ mode: 'parallel' }, 'A1 B1 C1 A2 A3 B2 C2 A4'],
  [{ mode: 'sequential' }, 'A1 A2 A3 A4 B1 B2 C1 C2'],
  [
    {
      mode: 'sequential',
      subjectOrder: ['subject::C', 'subject::Gone', 'subject::A', 'subject::C'],
    },
    'C1 C2 A1 A2 A3 A4 B1 B2',
  ],
] as const)('%j studies in the order %s', (order, expected) => {
  const given = {
    ...order,
    subjectOrder: 'subjectOrder' in order ? [...order.subjectOrder] : undefined,
  };
  const ordered = orderBacklog(groups, given).map(({ subTopic }) => subTopic);
  expect(ordered.join(' ')).toBe(expected);
});

// When a subject ends and another enters, what is left of the others counts as a new group with a
// share of 0. With 9, 2 and 2 units, B ends once A has done 5; A's remaining 4 are then mixed with
// C's 2 as "ACAACA".
test.each([
  // The sizes of the subjects, how many are studied at a time; the subject of each unit
  [[3, 3, 3, 3], 2, 'ABABAB CDCDCD'],
  [[3, 3, 3, 3, 3, 3], 3, 'ABCABCABC DEFDEFDEF'],
  [[9, 2, 2], 2, 'ABAAAAB ACAACA'],
  [[2, 9, 2, 2], 3, 'ABCBBBBA BCDBBDB'],
  [[3, 2, 4, 3, 2, 3], 2, 'ABABA CDCDCD CEFFEF'],
])('subjects of %j, %i at a time: %s', (sizes, windowSize, expected) => {
  // One object stands for all units of a subject. That is enough here, because the place of each
  // single unit matters only with `keepsOrder`.
  const units = sizes.flatMap((size, at) => Array<PlanUnit>(size).fill(unit('', 'ABCDEF'[at])));
  const ordered = orderBacklog(units, { windowSize }).map(({ mainTopic }) => mainTopic);
  expect(ordered.join('')).toBe(expected.replaceAll(' ', ''));
});

// Weekdays count from 0 for Sunday, so the 27th drops out of the first span. The buffer takes the
// last working days but leaves at least one for study: of three days, a buffer of 10 gets two.
test.each([
  // start, end, off days, buffer; study days, buffer days
  ['2026-12-24', '2026-12-30', [0], 2, '24 25 26 28', '29 30'],
  ['2026-12-24', '2026-12-26', [], 10, '24', '25 26'],
  ['2026-12-24', '2026-12-24', [4], 0, '', ''],
  ['2026-12-24', '2026-12-23', [], 1, '', ''],
  ['2026-12-24', '2026-12-30', [0, 1, 2, 3, 4, 5, 6], 0, '', ''],
])('from %s to %s, off %j, buffer %i', (start, end, off, buffer, study, revision) => {
  const { studyDays, bufferDates } = buildStudyDays(start, end, off, buffer);
  const numbers = (days: string[]) => days.map((day) => day.slice(8)).join(' ');
  expect([numbers(studyDays), numbers(bufferDates)]).toEqual([study, revision]);
});

// A weight of 10 at 3 a day needs 4 study days, the 24th to the 27th, and buffer days follow as
// further working days. Even a weight of 0 takes one day. The projection is bounded: a million
// units end 3650 days after the start, and with every weekday off the start itself is returned.
test.each([
  // off days, per day, weight, buffer
  [[], 3, 10, 0, '2026-12-27'],
  [[], 3, 10, 5, '2027-01-01'],
  [[4, 5], 1, 0, 0, '2026-12-26'],
  [[0], 1, 4, 1, '2026-12-29'],
  [[], 1, 1_000_000, 5, '2036-12-21'],
  [[0, 1, 2, 3, 4, 5, 6], 1, 4, 1, '2026-12-24'],
])('off %j, %i a day, weight %i, buffer %i: ends on %s', (off, perDay, weight, buffer, end) => {
  expect(projectEndDate('2026-12-24', off, perDay, weight, buffer)).toBe(end);
});

// Slashes separate days, blanks the weights within one. In the last case the weights add up to 60,
// exactly 3 for each of 20 days, so the running total is limited instead of the single day: 2
// after the first day, 6 after the second, and so on.
test.each([
  ['an oversized one gets a day of its own', [2, 2, 1, 5, 1, 1], 3, 3, '2/2 1/5 1 1'],
  ['what fits into fewer days leaves the last ones free', [1, 1, 1], 5, 2, '1 1/1'],
  ['what fits into no days is on the last', [2, 2, 2, 2], 2, 2, '2/2 2 2'],
  // One unit a day would leave eleven for the last of twenty days.
  [
    'what fits in all, but not day by day, is spread',
    Array<number>(30).fill(2),
    20,
    3,
    Array.from({ length: 20 }, (_, day) => (day % 2 ? '2 2' : '2')).join('/'),
  ],
])('%s', (_name, weights, days, capacity, expected) => {
  const units = weights.map((weight, index) => ({ ...unit(`${index}`), weight }));
  const { studyDays } = buildStudyDays('2026-12-01', `2026-12-${String(days).padStart(2, '0')}`);
  const laid = assignDates(units, studyDays, capacity);
  const byDay = studyDays.map((day) =>
    laid
      .filter(({ plannedDate }) => plannedDate === day)
      .map(({ weight }) => weight)
      .join(' '),
  );
  // Free days are dropped before joining and leave no empty place between slashes.
  expect(byDay.filter(Boolean).join('/')).toBe(expected);
});

/**
 * The ticks go in twice: the set tells which units are done, the items on which day.
 */
const generate = (more: Parameters<typeof planOf>[0], ticks: ReturnType<typeof tick>[] = []) =>
  generatePlan({
    config: planOf({ startDate: '2026-12-24', endDate: '2026-12-27', ...more }),
    categories: syllabus,
    studiedSet: buildStudiedSet(ticks),
    progressItems: ticks,
    today: '2026-12-24',
  });
const titles = ({ items }: ReturnType<typeof generatePlan>) =>
  items.map(({ subTopic, plannedDate }) => `${subTopic} ${plannedDate.slice(8)}`).join(', ');

test('the load comes from the days, or the pace is kept and the last day shows what is too much', () => {
  // A capacity of 0 is derived from the span: a weight of 12 over 4 days gives 3 a day, which just
  // fits.
  const byDays = generate({ dailyCapacity: 0 });
  expect(byDays).toMatchObject({ totalWeight: 12, capacity: 3, overflows: false });
  expect(titles(byDays)).toBe('Preamble 24, Banking 25, Rights 25, Budget 26, Duties 27, Taxes 27');
  expect(generate({ dailyCapacity: 2 })).toMatchObject({ capacity: 2, overflows: true });
  // A deadline before the start leaves no study days, so the required capacity is the whole weight
  // instead of a division by 0.
  expect(generate({ endDate: '2026-12-20' })).toMatchObject({ items: [], requiredCapacity: 12 });
});

test('a start in the past shows what was due since, and credits what was studied', () => {
  const ticks = [
    tick(unit('Preamble'), '2026-12-22'),
    tick(unit('Taxes', 'Economy'), '2026-12-01'),
  ];
  // Both ticked units leave the backlog, but Taxes was ticked before the start, so only Preamble
  // is credited with a date. The units of the 21st to the 23rd are overdue; Budget is due today
  // and isn't.
  const plan = generate({ startDate: '2026-12-21', dailyCapacity: 2 }, ticks);
  expect(plan).toMatchObject({
    alreadyDone: 2,
    backfilledUnits: 1,
    overdueUnits: 3,
    elapsedStudyDays: 3,
  });
  // Credited units stand before the scheduled ones, hence the 22nd before the 21st.
  expect(titles(plan)).toBe('Preamble 22, Rights 21, Banking 22, Duties 23, Budget 24');
});

// The limits are inclusive and depend on the weighting: 8 a day draws the strongest warning for
// counted subtopics, but only the milder one for weighed units.
test.each([
  [4.9, 'count', null],
  [5, 'count', /aggressive/],
  [8, 'count', /8\+ subtopics/],
  [7.9, 'balanced', null],
  [8, 'balanced', /aggressive/],
  [12, 'balanced', /very heavy/],
] as const)('%p a day under "%s" warns: %p', (perDay, weighting, warning) => {
  if (warning) expect(paceWarning(perDay, weighting)).toMatch(warning);
  else expect(paceWarning(perDay, weighting)).toBeNull();
});
