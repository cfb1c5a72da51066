/*
 * Checks how a plan is laid out anew: on which days the open chapters land, in which order the
 * subjects take turns, and whether a later deadline can be kept. The first part writes plans and
 * ticks as short texts, rebalances them for one fixed day and compares what is left by day.
 * Results are spread over the plan and fed into the next rebalance, since a layout has to stay
 * stable when the step is repeated. The last part plays whole plans through to their end, studying
 * what `computePlanStats` asks for.
 */
import { item, planByWizard, planOf, tick, unit } from '../../../jest/samplePlan';
import type { StudyProgressItem, SyllabusPlan } from '../../api/shapes/study';
import { addDays } from '../../core/dates';
import { computePlanStats } from './planStats';
import { buildStudiedSet, ownMarkOf, splitDone, totalWeightOf } from './planUnits';
import { extendPlan, rebalancePlan } from './rebalance';
import { daysToFill } from './studyDays';

/** A Thursday. */
const TODAY = '2026-12-24';

/**
 * A plan from a text: "23: 1 1; 24: 3" are the weights of the chapters by day. Those with a "✓" were
 * done today, with two of them before.
 */
function planFrom(days: string, more: Partial<SyllabusPlan>) {
  const ticks: StudyProgressItem[] = [];
  const items = days.split('; ').flatMap((each) => {
    // The colon goes with the space after it: "23: 1 1" gives "23", "1" and "1".
    const [day, ...weights] = each.split(/:? /);
    return weights.map((weight, index) => {
      const chapter = item(`${day}.${index}`, `2026-12-${day}`, parseInt(weight));
      if (weight.endsWith('✓')) {
        // A single "✓" gets no time here; the test fills it in, as it runs at two times of day.
        const createdAt = weight.endsWith('✓✓') ? '2026-12-22T08:00:00Z' : undefined;
        ticks.push({ ...ownMarkOf(chapter), createdAt });
      }
      return chapter;
    });
  });
  // `items` comes last, so `more` can change the dates and days off but not the chapters.
  return { plan: planOf({ startDate: '2026-12-22', ...more, items }), ticks };
}

/** The open chapters of each day. */
function leftOf(plan: SyllabusPlan, ticks: StudyProgressItem[]) {
  // Matching by `subTopic` alone works because `planFrom` gives each chapter its own title, such
  // as "24.0".
  const done = new Set(ticks.map(({ subTopic }) => subTopic));
  const days = new Map<string, string>();
  for (const { subTopic, plannedDate, weight } of plan.items) {
    if (done.has(subTopic)) continue;
    const day = plannedDate.slice(8);
    // Builds the notation of the table: the first chapter of a day gives "24: 1", the second makes
    // it "24: 1 1".
    days.set(day, `${days.get(day) ?? `${day}:`} ${weight}`);
  }
  return [...days.values()].join('; ');
}

describe.each(['08:00', '21:00'])('at %s', (time) => {
  // What was done today uses up today's room. In "one of three is done", the finished 1 leaves 2
  // of 3, so two late chapters fit today, three go to the 25th and one to the 26th. In "no next
  // one fits", the late 3 exceeds the remaining 2, and today gets nothing: the order is kept
  // rather than a lighter chapter pulled forward. When the days left are too few, they take more
  // than 3, as with 8 chapters on two days.
  test.each`
    what                                                    | days                                   | more                                        | left
    ${'nothing is done today'}                              | ${'23: 1 1 1; 24: 1 1 1; 25: 1'}       | ${{}}                                       | ${'24: 1 1 1; 25: 1 1 1; 26: 1'}
    ${'today is done'}                                      | ${'23: 1 1 1; 24: 1✓ 1✓ 1✓; 25: 1'}    | ${{}}                                       | ${'25: 1 1 1; 26: 1'}
    ${'today is done, with a light chapter'}                | ${'23: 1 1; 24: 2✓; 25: 3'}            | ${{}}                                       | ${'25: 1 1; 26: 3'}
    ${'today was done in advance'}                          | ${'23: 1; 24: 1✓✓ 1✓✓; 25: 1'}         | ${{}}                                       | ${'25: 1 1'}
    ${'today has none, and nothing is late'}                | ${'22: 1✓✓; 25: 1 1; 26: 1'}           | ${{}}                                       | ${'25: 1 1 1'}
    ${'today went to what was late'}                        | ${'23: 1✓ 1✓ 1✓; 24: 1 1 1; 25: 1'}    | ${{}}                                       | ${'25: 1 1 1; 26: 1'}
    ${'one of three is done'}                               | ${'23: 1 1 1; 24: 1✓ 1 1; 25: 1'}      | ${{}}                                       | ${'24: 1 1; 25: 1 1 1; 26: 1'}
    ${'one is done, and no next one fits'}                  | ${'23: 3; 24: 1✓ 2; 25: 1'}            | ${{}}                                       | ${'25: 3; 26: 2 1'}
    ${'one late chapter is done, on a day without its own'} | ${'23: 1✓ 1 1 1; 25: 1'}               | ${{}}                                       | ${'24: 1 1; 25: 1 1'}
    ${'tomorrow is off'}                                    | ${'23: 1 1 1; 24: 1✓ 1✓ 1✓'}           | ${{ offDays: [5, 6] }}                      | ${'27: 1 1 1'}
    ${'today is off'}                                       | ${'22: 1✓; 23: 1 1 1; 25: 1'}          | ${{ offDays: [4] }}                         | ${'25: 1 1 1; 26: 1'}
    ${'two days are left'}                                  | ${'23: 1 1 1 1 1 1 1 1; 24: 1✓ 1✓ 1✓'} | ${{ endDate: '2026-12-26' }}                | ${'25: 1 1 1 1; 26: 1 1 1 1'}
    ${'only days for revision are left'}                    | ${'23: 1 1; 24: 1✓ 1✓ 1✓'}             | ${{ endDate: '2026-12-26', bufferDays: 2 }} | ${'25: 1 1'}
    ${'it is the last day'}                                 | ${'23: 1 1 1 1; 24: 1✓ 1✓ 1✓'}         | ${{ endDate: TODAY }}                       | ${'24: 1 1 1 1'}
    ${'the deadline has passed'}                            | ${'22: 1 1; 23: 1✓'}                   | ${{ endDate: '2026-12-23' }}                | ${'24: 1 1'}
  `('$what: the rest is on $left', ({ days, more, left }) => {
    const { plan, ticks } = planFrom(days, more);
    const createdAt = new Date(`${TODAY}T${time}`).toISOString();
    const studied = buildStudiedSet(
      ticks.map((tick) => ({ ...tick, createdAt: tick.createdAt ?? createdAt })),
    );
    const moved = { ...plan, ...rebalancePlan(plan, studied, TODAY) };
    expect(leftOf(moved, ticks)).toBe(left);
    // A second rebalance changes nothing, nor does one on the next morning.
    const again = { ...moved, ...rebalancePlan(moved, studied, TODAY) };
    expect(leftOf(again, ticks)).toBe(left);
    // Chapters left for today would be late tomorrow, so the checks for the next morning hold only
    // if today is finished.
    if (left.startsWith('24')) return;
    const tomorrow = addDays(TODAY, 1);
    expect(computePlanStats(moved, studied, tomorrow).status).not.toBe('behind');
    const nextDay = { ...moved, ...rebalancePlan(moved, studied, tomorrow) };
    expect(leftOf(nextDay, ticks)).toBe(left);
  });
});

// One tick covers all three Economy chapters, which weigh 3 together. A chapter planned for today
// still stays there. In the last row, the other chapter is late and today's own are all covered,
// so it moves to tomorrow.
test.each`
  level        | others   | when
  ${'subject'} | ${true}  | ${TODAY}
  ${'topic'}   | ${true}  | ${TODAY}
  ${'topic'}   | ${false} | ${'2026-12-25'}
`('a $level ticked as a whole, other chapters for today: $others', ({ level, others, when }) => {
  const ticked = ['Banking', 'Budget', 'Taxes'].map((title) => item(title, TODAY, 1, 'Economy'));
  const preamble = item('Preamble', others ? TODAY : '2026-12-23');
  const plan = planOf({ items: [...ticked, preamble] });
  const studied = buildStudiedSet([tick(unit('Banking', 'Economy'), TODAY, level)]);
  // The ticked chapters come first, so the open one is last. Comparing the whole item also shows
  // that only its date may change.
  expect(rebalancePlan(plan, studied, TODAY).items.at(-1)).toEqual({
    ...preamble,
    plannedDate: when,
  });
});

// Each letter is the subject of one chapter. The first plan is put in a new order: A and B
// alternate until both run out, then C and D. The other two already rotate and must come back as
// they were.
test.each([
  // Made when each new subject still caught up first.
  ['hybrid', 'ABABACCBDDCD', 'ABABABCDCDCD'],
  ['hybrid', 'ABAAAABACAACA', 'ABAAAABACAACA'],
  ['parallel', 'ABCAAABCAA', 'ABCAAABCAA'],
])('a %s plan %s rotates as %s, however often it is rebalanced', (mode, before, after) => {
  const items = [...before].map((subject, index) => item(`${index}`, '2026-12-23', 1, subject));
  const subjectOrder = ['A', 'B', 'C', 'D'].map((name) => `subject::${name}`);
  // How many chapters are studied between two rebalances: with 1, the plan is laid out before
  // every chapter, with all of them just once. The order must not depend on it.
  for (const count of [1, 2, 5, items.length]) {
    let plan = planOf({ items, subjectOrder, mode: mode as SyllabusPlan['mode'] });
    const ticks: StudyProgressItem[] = [];
    while (ticks.length < items.length) {
      plan = { ...plan, ...rebalancePlan(plan, buildStudiedSet(ticks), TODAY) };
      // Relies on the rebalance putting finished chapters first: the first open one is then at
      // `ticks.length`.
      const next = plan.items.slice(ticks.length, ticks.length + count);
      // Dated before `TODAY`, so that they do not count as today's work.
      ticks.push(...next.map((chapter) => tick(chapter, '2026-12-22')));
    }
    expect(ticks.map(({ mainTopic }) => mainTopic).join('')).toBe(after);
  }
});

// The four chapters of B count as done and move to the front. C then takes turns with A instead of
// waiting until A is finished.
test('a subject that is ticked as known makes room for the next one', () => {
  const items = [...'ABAABAABAABACCCC'].map((subject, index) =>
    item(`${index}`, '2026-12-23', 1, subject),
  );
  const studied = buildStudiedSet([tick(unit('', 'B'), TODAY, 'subject')]);
  const { items: moved } = rebalancePlan(planOf({ items }), studied, TODAY);
  expect(moved.map(({ mainTopic }) => mainTopic).join('')).toBe('BBBBAAACAACAACAC');
});

/**
 * The squares modulo 6 make the weights run 1, 4, 1, 5, 1, 4 and repeat, so light and heavy
 * chapters alternate.
 */
const WEIGHTS = Array.from({ length: 40 }, (_, index) => [1, 4, 2, 5, 1, 3][(index * index) % 6]!);

/**
 * Studies one chapter every other day for a week, then moves the deadline, and from then on does what is needed per day.
 * Returns whether they were behind before, on how many mornings since, and how much is left in the end.
 */
function followAdvice(made: SyllabusPlan, days: number, doneThatDay: number) {
  let [plan, today] = [made, made.startDate];
  const ticks: StudyProgressItem[] = [];
  const stats = () => computePlanStats(plan, buildStudiedSet(ticks), today);
  function study(enough: number) {
    const { left } = splitDone(plan.items, buildStudiedSet(ticks));
    // Finds the first open chapter with which the sum reaches `enough`: for 3 and the weights 1,
    // 4, 1, the sums are 1 and 5, so two are studied. If all together fall short, the index is -1,
    // and `count + 1` is 0, which takes all of them.
    const count = left.findIndex((_, index) => totalWeightOf(left.slice(0, index + 1)) >= enough);
    ticks.push(...left.slice(0, count + 1 || left.length).map((each) => tick(each, today)));
  }
  // Studies on the second, fourth and sixth day; `today` ends a week after the start.
  for (let day = 0; day < 7; day++, today = addDays(today, 1)) if (day % 2) study(1);
  const before = stats().status;
  for (let count = 0; count < doneThatDay; count++) study(1);

  const endDate = addDays(plan.endDate, days);
  // The new capacity has to go into the plan with the items, as they were laid out for it.
  const { items, capacity } = extendPlan(plan, endDate, buildStudiedSet(ticks), today);
  plan = { ...plan, endDate, items, dailyCapacity: capacity };
  let morningsBehind = 0;
  for (; stats().remainingUnits && today <= endDate; today = addDays(today, 1)) {
    if (stats().status === 'behind') morningsBehind += 1;
    // Nothing is studied on a day that is not itself the first one to fill.
    if (daysToFill(plan, today)[0] === today) study(stats().requiredPerDay);
  }
  return { before, morningsBehind, left: stats().remainingUnits };
}

describe.each([7, 15, 30])('a deadline moved by %i days', (days) => {
  test.each<Partial<SyllabusPlan>>([
    {},
    { weighting: 'count' },
    { offDays: [0] },
    { weighting: 'count', offDays: [3, 6], bufferDays: 4 },
    { bufferDays: 5 },
  ])('lets those keep up who do what it needs: %j', (more) => {
    for (const length of [12, 20, 35]) {
      const plan = planByWizard(WEIGHTS, { ...more, endDate: addDays('2026-12-01', length) });
      for (const doneThatDay of [0, 2]) {
        // Being behind at first proves that there was something to catch up with. After that,
        // doing `requiredPerDay` has to be enough on every morning and finish the plan by the new
        // deadline.
        expect(followAdvice(plan, days, doneThatDay)).toEqual({
          before: 'behind',
          morningsBehind: 0,
          left: 0,
        });
      }
    }
  });
});
