import { planByWizard } from '../../../jest/samplePlan';
import type { PlanItem, StudyProgressItem } from '../../api/shapes/study';
import { addDays } from '../../core/dates';
import { planStandingOf } from './planStanding';
import { buildStudiedSet, isUnitDone, ownMarkOf } from './planUnits';
import { rebalancePlan } from './rebalance';

const START = '2026-12-01';

/** Its first day has a light chapter alone, as the next doesn't fit. */
const made = planByWizard(
  Array.from({ length: 100 }, (_, index) => [1, 4, 2, 3, 3, 5, 1, 4][index % 8]!),
  { startDate: START, endDate: addDays(START, 90), bufferDays: 5 },
);

/**
 * How the user stands on the morning after such days, and that evening once the last one has been repeated: "all"
 * of its list is studied, "half" or "none". "R" is a rebalance on the next morning, and that day's list is done.
 */
function live(...days: string[]) {
  let plan = made;
  let today = START;
  const ticks: StudyProgressItem[] = [];
  function study(how: string) {
    const studied = buildStudiedSet(ticks);
    const isDue = (item: PlanItem) => item.plannedDate === today && !isUnitDone(item, studied);
    const due = plan.items.filter(isDue);
    const count = { all: due.length, half: Math.floor(due.length / 2), none: 0 }[how];
    const createdAt = new Date(`${today}T20:00`).toISOString();
    ticks.push(...due.slice(0, count).map((item) => ({ ...ownMarkOf(item), createdAt })));
  }
  function stand() {
    const { stats, pace, finishDate, isLate, noRoomFor } = planStandingOf(plan, ticks, today);
    const isInTime = finishDate !== null && finishDate <= plan.endDate;
    const end = finishDate === null ? 'no end' : isInTime ? 'in time' : 'late';
    expect([isLate, noRoomFor]).toEqual([end === 'late', null]);
    return `${stats.overdueItems.length} ${pace?.toFixed(1) ?? '-'} ${end}`;
  }
  for (const how of days) {
    if (how === 'R') {
      plan = { ...plan, ...rebalancePlan(plan, buildStudiedSet(ticks), today) };
      continue;
    }
    study(how);
    today = addDays(today, 1);
  }
  const morning = stand();
  const last = days.at(-1)!;
  study(last === 'R' ? 'all' : last);
  return { morning, evening: stand() };
}

const times = (count: number, how: string) => Array<string>(count).fill(how);
const ten = times(10, 'all');

test.each([
  // Chapters late, the pace, and the projected end against the deadline: that morning, and that evening
  ['the first light day', ['all'], '0 - no end', '0 - no end'],
  ['three days', times(3, 'all'), '0 3.3 in time', '0 3.3 in time'],
  ['three weeks', times(21, 'all'), '0 3.9 in time', '0 4.0 in time'],
  ['one chapter late on day 2', ['none'], '1 - no end', '1 - no end'],
  ['half done for two days', times(2, 'half'), '2 - no end', '2 - no end'],
  ['half done each day', times(5, 'half'), '5 1.8 late', '5 2.2 late'],
  ['four days missed', [...ten, ...times(4, 'none')], '6 2.9 late', '6 2.9 late'],
  ['a rebalance since', [...ten, ...times(4, 'none'), 'R'], '0 2.9 in time', '0 2.9 in time'],
  [
    'nearly all missed, and a rebalance',
    ['all', ...times(9, 'none'), 'R'],
    '0 0.1 late',
    '0 0.5 late',
  ],
])('%s', (_, days, morning, evening) => {
  expect(live(...days)).toEqual({ morning, evening });
});
