/*
 * Checks which subjects count as moved between two periods, how they are ranked and counted, and
 * what a period that is still running leaves out. Most cases go through `moversOf`, which builds
 * the rows of both periods from one compact table.
 */
import { computeSubjectMovers } from './subjectMovers';

const row = (name: string, accuracy: number, attempted = 5, type?: 'subject' | 'exam') => ({
  name,
  accuracy,
  attempted,
  type,
});

/**
 * November as seen on 1 December: the period is over, so falls count as well.
 */
const lastMonth = { key: '2026-11', today: '2026-12-01' };

/** For each name: accuracy before and now, questions before and now. */
function moversOf(
  subjects: Record<string, [before: number, now: number, ...counts: number[]]>,
  period = lastMonth,
) {
  // The third number is the count of the earlier period and the fourth that of the current one.
  // Left out, both fall back to the 5 of `row`, just enough to be compared.
  const entries = Object.entries(subjects);
  return computeSubjectMovers({
    ...period,
    subjects: entries.map(([name, [, now, , count]]) => row(name, now, count)),
    previous: entries.map(([name, [before, , count]]) => row(name, before, count)),
  });
}

// Economy had 4 answers before and Ethics has 4 now, so neither is listed in spite of gaining 80
// points.
test('subjects are ranked by how far they moved; too few questions say nothing', () => {
  const movers = moversOf({
    Geography: [55, 57],
    Polity: [80, 72],
    Economy: [10, 90, 4, 5],
    Ethics: [10, 90, 5, 4],
    History: [62, 71],
  });
  expect(movers.rows.map(({ name, delta, direction }) => [name, delta, direction])).toEqual([
    ['History', 9, 'up'],
    ['Polity', -8, 'down'],
    ['Geography', 2, 'flat'],
  ]);
  expect(movers).toMatchObject({ improved: 1, slipped: 1, steady: 1 });
  expect([movers.best?.name, movers.worst?.name]).toEqual(['History', 'Polity']);
});

test.each([
  [50, 53, 'up'],
  [50, 52, 'flat'],
  [50, 48, 'flat'],
  [50, 47, 'down'],
  // Both values are rounded before they are compared.
  [50.4, 52.5, 'up'],
])('from %d%% to %d%% is %s', (before, now, direction) => {
  // 50.4 and 52.5 become 50 and 53, a change of 3 that counts as up, though the raw difference is
  // only 2.1.
  expect(moversOf({ History: [before, now] }).rows[0]?.direction).toBe(direction);
});

test('while the period runs, nobody has slipped', () => {
  const thisMonth = { key: '2026-12', today: '2026-12-01' };
  const movers = moversOf({ Polity: [75, 25], Economy: [50, 49], History: [50, 60] }, thisMonth);
  expect(movers.rows.map(({ name }) => name)).toEqual(['History']);
  expect(movers).toMatchObject({ improved: 1, slipped: 0, steady: 0, worst: null });
});

// A and B both moved by 6, and B leads with 9 answers to 5. G is cut from the list as the seventh
// but still counts among the 6 improved.
test('six are listed and all are counted; of equal moves the most practised comes first', () => {
  const movers = moversOf({
    A: [50, 56, 5, 5],
    B: [56, 50, 5, 9],
    ...Object.fromEntries(['C', 'D', 'E', 'F', 'G'].map((name) => [name, [50, 54, 5, 5]])),
  });
  expect(movers.rows.map(({ name }) => name).join('')).toBe('BACDEF');
  expect([movers.improved, movers.slipped]).toEqual([6, 1]);
});

// A row without a type counts as a subject and so finds its earlier self. New has no earlier row
// and the last one has no name, so both are left out.
test('a subject and an exam paper of the same name are compared each with itself', () => {
  const { rows } = computeSubjectMovers({
    ...lastMonth,
    subjects: [row('History', 60), row('History', 90, 5, 'exam'), row('New', 50), row('', 50)],
    previous: [row('History', 50, 5, 'subject'), row('History', 95, 5, 'exam'), row('', 10)],
  });
  expect(rows.map(({ key, delta }) => [key, delta])).toEqual([
    ['subject:History', 10],
    ['exam:History', -5],
  ]);
});
