/**
 * @jest-environment ./jest/inZone.js
 * @jest-environment-options {"zone": "Asia/Kolkata"}
 */
import { item, planOf, tick, unit } from '../../../jest/samplePlan';
import { setZone } from '../../../jest/setZone';
import type { PlanItem, StudyProgressItem } from '../../api/shapes/study';
import { plannedDaysKey } from '../../api/syllabusPlanApi';
import { addDays, daysUpTo } from '../../core/dates';
import { kv } from '../../core/kv';
import { assignDates } from './generatePlan';
import { plannedDaysOf } from './plannedDays';
import { savePlannedDays, readPlannedDays } from './savedPlannedDays';
import { buildStudiedSet, isUnitDone, ownMarkOf } from './planUnits';
import { extendPlan, rebalancePlan } from './rebalance';
import { buildStudyHistory } from './studyHistory';
import { buildStudyDays } from './studyDays';

/** In New York, the fourth day of the plan has 25 hours. */
const START = '2026-10-29';
/**
 * The range has 33 days, while 60 chapters of weight 1 at three a day fill 20 of them, so a
 * rebalance has room to move chapters to later days.
 */
const END = '2026-11-30';
/** Leaves one or two chapters a day. */
const LATER_END = '2026-12-08';
/** The first chapter of a day is studied before five in the morning. */
const TIMES = ['04:30', '20:00', '20:30', '21:00'];

/** Plans a weight of three a day, as far as the chapters' weights allow. */
function threeADay(weights: number[]) {
  // The weights repeat along the chapters: `[1, 2]` gives 1, 2, 1, 2 and so on.
  const chapters = Array.from({ length: 60 }, (_, index) => ({
    ...unit(`${index}`),
    weight: weights[index % weights.length]!,
  }));
  const { studyDays } = buildStudyDays(START, END);
  // The capacity has to be the one that `assignDates` filled the days with: `daysThatLostChapters`
  // compares loads with `dailyCapacity`, and a larger one would make full days look as if they had
  // room.
  return planOf({
    startDate: START,
    endDate: END,
    dailyCapacity: 3,
    items: assignDates(chapters, studyDays, 3),
  });
}

/**
 * Simulates the days of a plan. Each number says how many chapters are studied on a day:
 * - "2": two of that day's chapters; "2L": two overdue ones; "2E": two, then a rebalance in the evening
 * - "0": none, and the app stays closed
 * Between two days, "R" is a rebalance in the morning, "r" one that the service refuses, "S" one on a second phone, and "+"
 * a later deadline.
 */
function simulate(days: string, weights = [1]) {
  // A rebalance replaces `plan`, while `ticks` only grows. The helpers below and the returned
  // `recordOn` read both at the moment of the call.
  let plan = threeADay(weights);
  let today = START;
  const ticks: StudyProgressItem[] = [];
  const read = () => savePlannedDays(plan, ticks, today);
  function rebalance(how: string) {
    // On this phone, the numbers are saved before the plan changes and again after it. A rebalance
    // on the second phone skips both, so the saved numbers stay those of the old plan until the
    // next day with studying.
    if (how !== 'S') read();
    const studied = buildStudiedSet(ticks);
    if (how === '+')
      plan = { ...plan, endDate: LATER_END, ...extendPlan(plan, LATER_END, studied, today) };
    else if (how !== 'r') plan = { ...plan, ...rebalancePlan(plan, studied, today) };
    if (how !== 'S') read();
  }
  // Saves the first layout even if the first step is "0", which does not open the app.
  read();
  for (const step of days.split(' ')) {
    if (/[rS+]/i.test(step)) {
      rebalance(step);
      continue;
    }
    if (parseInt(step)) read();
    const studied = buildStudiedSet(ticks);
    const isDue = ({ plannedDate }: PlanItem) =>
      step.includes('L') ? plannedDate < today : plannedDate === today;
    const due = plan.items.filter((each) => isDue(each) && !isUnitDone(each, studied));
    // A number above what is due takes all of it, so "9" clears the day whatever it holds.
    due.slice(0, parseInt(step)).forEach((each, index) => {
      // A text without an offset is local time. In Kolkata, 04:30 on 30 October is 23:00 UTC on
      // the 29th; in New York, 21:00 on the 30th is 01:00 UTC on the 31st. A day cut from the ISO
      // text would be wrong in both.
      const createdAt = new Date(`${today}T${TIMES[index % 4]}`).toISOString();
      ticks.push({ ...ownMarkOf(each), createdAt });
    });
    if (step.includes('E')) rebalance('R');
    today = addDays(today, 1);
  }
  const recordOn = (day: string, saved: ReturnType<typeof readPlannedDays>) => {
    const history = buildStudyHistory(plan, ticks, buildStudiedSet(ticks), day, saved);
    const { past, clearedDays, missedDays, activeDays, showUpRate } = history;
    const streak = `${history.currentStreak}/${history.bestStreak}`;
    // `today` is by now the day after the last simulated one, whatever `day` is, so a record seen
    // a week later is compared over the same days. Rebalances are cut out before the days are
    // counted: "0 2 R 3" spans three.
    const shown = daysUpTo(addDays(today, -1), days.replace(/ [rS+]/gi, '').split(' ').length).map(
      (date) => {
        const found = past.find((each) => each.date === date);
        if (!found) return '-';
        const { doneCount, plannedCount, studiedCount } = found;
        // Without a planned number, null or 0, only what was studied is shown: "3" instead of
        // "3/3".
        return plannedCount ? `${doneCount}/${plannedCount}` : `${studiedCount}`;
      },
    );
    const studied = { activeDays, showUpRate, streak };
    return { shown: shown.join(' '), clearedDays, missedDays, studied };
  };
  return { plan, today, recordOn };
}

// The cases share their dates, so numbers left by one could pass for those of the next.
beforeEach(() => kv.delete(plannedDaysKey()));
afterAll(() => setZone('Asia/Kolkata'));

describe.each(['Asia/Kolkata', 'America/New_York'])('in %s', (zone) => {
  beforeAll(() => setZone(zone));

  // The `elsewhere` column follows from `unknownDays`. After "0 2 1 0", the first open chapter is
  // still on the first day, so nothing was moved and all numbers are known. With "R" added, the
  // first open one is on the fifth day. The fourth is now empty and thus the last reduced day, so
  // the numbers of all four are dropped, even that of the third, which shows no gap itself.
  test.each`
    days                   | shown                                | cleared | missed | active | showUp | streak   | elsewhere            | streakThere
    ${'3 3 3'}             | ${'3/3 3/3 3/3'}                     | ${3}    | ${0}   | ${3}   | ${100} | ${'3/3'} | ${'3/3 3/3 3/3'}     | ${'3/3'}
    ${'0 2 1 0'}           | ${'0/3 2/3 1/3 0/3'}                 | ${0}    | ${2}   | ${2}   | ${50}  | ${'0/2'} | ${'0/3 2/3 1/3 0/3'} | ${'0/2'}
    ${'0 2 1 0 R'}         | ${'0/3 2/3 1/3 0/3'}                 | ${0}    | ${2}   | ${2}   | ${50}  | ${'0/2'} | ${'0 2 1 0'}         | ${'0/2'}
    ${'0 2 1 R'}           | ${'0/3 2/3 1/3'}                     | ${0}    | ${1}   | ${2}   | ${67}  | ${'2/2'} | ${'0 2 1'}           | ${'2/2'}
    ${'3 0 3 R'}           | ${'3/3 0/3 3/3'}                     | ${2}    | ${1}   | ${2}   | ${67}  | ${'1/1'} | ${'3 0 3/3'}         | ${'1/1'}
    ${'3 0 0 3 R 3'}       | ${'3/3 0/3 0/3 3/3 3/3'}             | ${3}    | ${2}   | ${3}   | ${60}  | ${'2/2'} | ${'3 0 0 3/3 3/3'}   | ${'2/2'}
    ${'3 0 0 0 R 3 3'}     | ${'3/3 0/3 0/3 0/3 3/3 3/3'}         | ${3}    | ${3}   | ${3}   | ${50}  | ${'2/2'} | ${'3 0 0 0 3/3 3/3'} | ${'2/2'}
    ${'0 2 R 3 0 R'}       | ${'0/3 2/3 3/3 0/3'}                 | ${1}    | ${2}   | ${2}   | ${50}  | ${'0/2'} | ${'0 2 3 0'}         | ${'0/2'}
    ${'0 2 r'}             | ${'0/3 2/3'}                         | ${0}    | ${1}   | ${1}   | ${50}  | ${'1/1'} | ${'0/3 2/3'}         | ${'1/1'}
    ${'0 2 r 1 0 R'}       | ${'0/3 2/3 1/3 0/3'}                 | ${0}    | ${2}   | ${2}   | ${50}  | ${'0/2'} | ${'0 2 1 0'}         | ${'0/2'}
    ${'0 2 R 3 1 S 3'}     | ${'0/3 2/3 3/3 1/3 3/3'}             | ${2}    | ${1}   | ${4}   | ${80}  | ${'4/4'} | ${'0 2 3 1 3/3'}     | ${'4/4'}
    ${'1 R 1 R R 1 R 3 2'} | ${'1/3 1/3 1/3 3/3 2/3'}             | ${1}    | ${0}   | ${5}   | ${100} | ${'5/5'} | ${'1 1 1 3/3 2/3'}   | ${'5/5'}
    ${'2 2 0 1 1 1 1 1 R'} | ${'2/3 2/3 0/3 1/3 1/3 1/3 1/3 1/3'} | ${0}    | ${1}   | ${7}   | ${88}  | ${'5/5'} | ${'2 2 0 1 1 1 1 1'} | ${'5/5'}
    ${'0 3E 3'}            | ${'0/3 3/3 3/3'}                     | ${2}    | ${1}   | ${2}   | ${67}  | ${'2/2'} | ${'0 3/3 3/3'}       | ${'2/2'}
    ${'0 3LE 3'}           | ${'3/3 3 3/3'}                       | ${2}    | ${0}   | ${2}   | ${67}  | ${'3/3'} | ${'0 3 3/3'}         | ${'2/2'}
    ${'0 2 + 1 1 2 0'}     | ${'0/3 2/3 1/1 1/1 2/2 0/1'}         | ${3}    | ${2}   | ${4}   | ${67}  | ${'0/4'} | ${'0 2 1 1 2 0/1'}   | ${'0/4'}
    ${'0 1E 3'}            | ${'0/3 1/3 3/3'}                     | ${1}    | ${1}   | ${2}   | ${67}  | ${'2/2'} | ${'0 1/3 3/3'}       | ${'2/2'}
  `(
    'of "$days", the days had $shown',
    ({ days, shown, cleared, missed, active, showUp, streak, elsewhere, streakThere }) => {
      const { plan, today, recordOn } = simulate(days);
      const saved = readPlannedDays(plan);
      const studied = { activeDays: active, showUpRate: showUp, streak };
      const byHand = { shown, clearedDays: cleared, missedDays: missed, studied };
      expect(recordOn(today, saved)).toEqual(byHand);
      for (const later of [1, 7]) expect(recordOn(addDays(today, later), saved).shown).toBe(shown);

      // Without the saved numbers, as on a new phone.
      const there = { shown: elsewhere, studied: { streak: streakThere } };
      // The cleared days are left out, as they need the planned numbers. The missed days must
      // agree, though: an empty day counts as missed even if its number is unknown.
      expect(recordOn(today, null)).toMatchObject({ ...there, missedDays: missed });
      const inAWeek = addDays(today, 7);
      // By then, days after the simulated ones have passed too, so the expected number is taken
      // from the record with saved numbers.
      const { missedDays } = recordOn(inAWeek, saved);
      expect(recordOn(inAWeek, null)).toMatchObject({ shown: elsewhere, missedDays });
    },
  );
});

// Without saved numbers, everything rests on `daysThatLostChapters`. A day with a single 2 has
// room for 1, but a next chapter of 2 would make 4, so it lost nothing. A 5 carries 2 over, and
// one chapter of 1 then fills the following day.
test.each([[[1, 2]], [[5, 1, 1]], [[2, 2, 1, 4]], [[1, 1, 1, 5]]])(
  'chapters of the weights %j leave days uneven: none of them passes for a day that lost some',
  (weights) => {
    const { today, recordOn } = simulate('9 9 9 9 9 9 9 9 9 9', weights);
    expect(recordOn(today, null)).toMatchObject({ clearedDays: 10, missedDays: 0 });
  },
);

// In the first row, 1 + 1 leaves room for the next 1 within 3, so the first day lost a chapter. In
// the second, the 5 exceeds 4 by 1: the next day's load is 1 + 3 = 4, and it is full. Without that
// carried 1, it would seem to have room for the following chapter.
test.each`
  what                                             | capacity | weights                  | counts
  ${'lost the last chapter of all to the next'}    | ${3}     | ${[[1, 1], [1]]}         | ${[null, 1]}
  ${'is lighter, behind more than a day can hold'} | ${4}     | ${[[5], [1, 2], [1, 3]]} | ${[1, 2, 2]}
`('a day that $what', ({ capacity, weights, counts }) => {
  const items = (weights as number[][]).flatMap((each, day) =>
    each.map((weight, index) => item(`${day}.${index}`, addDays(START, day), weight)),
  );
  const plan = planOf({ startDate: START, endDate: END, dailyCapacity: capacity, items });
  // With all chapters done, `unknownDays` looks for reduced days only before the day of the last
  // tick.
  const studied = buildStudiedSet(items.map((each) => tick(each, each.plannedDate)));
  const after = addDays(START, weights.length);
  expect(Object.values(plannedDaysOf(plan, studied, null, after))).toEqual(counts);
});

test('a day for revision is not missed, also after a sign-out', () => {
  // Five days for ten chapters, and two revision days. The second day's chapters are done on the last one.
  const dayAt = (index: number) => addDays(START, index);
  // Two chapters a day: 0 and 1 on the first day, up to 8 and 9 on the fifth.
  const items = Array.from({ length: 10 }, (_, index) => item(`${index}`, dayAt(index >> 1)));
  const plan = planOf({
    startDate: START,
    endDate: dayAt(6),
    bufferDays: 2,
    dailyCapacity: 2,
    items,
  });
  const ticks = items
    .filter(({ plannedDate }) => plannedDate !== dayAt(1))
    .map((each) => tick(each, each.plannedDate));
  // Moves chapters 2 and 3 away from the second day, which is then empty. The sixth day is empty
  // too, but lies after the last study day, so `unknownDays` does not list it as emptied.
  const moved = { ...plan, ...rebalancePlan(plan, buildStudiedSet(ticks), dayAt(6)) };
  const all = [...ticks, ...[2, 3].map((index) => tick(items[index]!, dayAt(6)))];
  const { past, currentStreak } = buildStudyHistory(moved, all, buildStudiedSet(all), dayAt(7));
  expect(past.filter(({ status }) => status === 'missed').map(({ date }) => date)).toEqual([
    dayAt(1),
  ]);
  // The third, fourth, fifth and seventh day: the idle revision day between them does not break
  // the streak.
  expect(currentStreak).toBe(4);
});
