/*
 * Replays study histories day by day against planStandingOf and checks the pace and the projected
 * end it reports. One helper, simulate, plays out whole days on a shared plan of mixed weights and
 * looks at the standing in the morning and again that evening. The other, paceAfter, turns a
 * string of digits into ticks on a plan of equal chapters, so that pace and end date can be worked
 * out by hand. Both rebalance with what was studied before today, and compare one short text per
 * case.
 */
import { planByWizard, tick } from '../../../jest/samplePlan';
import type { PlanItem, StudyProgressItem, SyllabusPlan } from '../../api/shapes/study';
import { addDays } from '../../core/dates';
import { planStandingOf } from './planStanding';
import { buildStudiedSet, isUnitDone, ownMarkOf } from './planUnits';
import { rebalancePlan } from './rebalance';

const START = '2026-12-01';

/** The first day has only one light chapter, as the next doesn't fit. */
const made = planByWizard(
  Array.from({ length: 100 }, (_, index) => [1, 4, 2, 3, 3, 5, 1, 4][index % 8]!),
  { startDate: START, endDate: addDays(START, 90), bufferDays: 5 },
);

/**
 * Simulates days on which "all", "half" or "none" of the planned chapters are studied; "R" is a rebalance on the
 * morning after. Returns how the user stands on the next morning, and on that evening after one more such day (after
 * an "R", one on which all is studied).
 */
function simulate(...days: string[]) {
  let plan = made;
  let today = START;
  const ticks: StudyProgressItem[] = [];
  function study(how: string) {
    const studied = buildStudiedSet(ticks);
    const isDue = (item: PlanItem) => item.plannedDate === today && !isUnitDone(item, studied);
    const due = plan.items.filter(isDue);
    // Half is rounded down, so a day with a single open chapter gets no tick at all. A word
    // missing from this table would give undefined, and slice would then take everything that is
    // due.
    const count = { all: due.length, half: Math.floor(due.length / 2), none: 0 }[how];
    // Without an offset the text is read as local time. The pace groups ticks by local day, so
    // each one lands on `today` in whatever time zone the tests run.
    const createdAt = new Date(`${today}T20:00`).toISOString();
    ticks.push(...due.slice(0, count).map((item) => ({ ...ownMarkOf(item), createdAt })));
  }
  function stand() {
    const { stats, pace, finishDate, isLate, noRoomFor } = planStandingOf(plan, ticks, today);
    const isInTime = finishDate !== null && finishDate <= plan.endDate;
    const end = finishDate === null ? 'no end' : isInTime ? 'in time' : 'late';
    // Being late by one's own pace is not the same as having no room: at the plan's daily capacity
    // the rest still fits in all these cases, so noRoomFor stays null even where the end is late.
    expect([isLate, noRoomFor]).toEqual([end === 'late', null]);
    // Ticked again under a corrected title, nothing was studied twice.
    const again = ticks.map((each) => ({ ...each, mainTopic: `${each.mainTopic} ` }));
    expect(planStandingOf(plan, [...ticks, ...again], today).pace).toBe(pace);
    return `${stats.overdueItems.length} ${pace?.toFixed(1) ?? '-'} ${end}`;
  }
  for (const how of days) {
    // A rebalance takes no day: `today` stays, and the next entry is studied on the moved dates.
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
/**
 * The four missed days are a gap at least three longer than any other (4 against 0), so there is
 * no pace while it lasts. On the first day back there is still none, as project needs the
 * morning's projection as well as the evening's.
 */
const away = [...times(10, 'all'), ...times(4, 'none')];

test.each([
  // Chapters late, the pace, and the projected end against the deadline: that morning, and that evening
  ['the first light day', ['all'], '0 - no end', '0 - no end'],
  ['three days', times(3, 'all'), '0 3.3 in time', '0 3.3 in time'],
  ['three weeks', times(21, 'all'), '0 3.9 in time', '0 4.1 in time'],
  ['one chapter late on day 2', ['none'], '1 - no end', '1 - no end'],
  ['half done for two days', times(2, 'half'), '2 - no end', '2 - no end'],
  ['half done for two weeks', times(14, 'half'), '14 1.7 late', '14 1.7 late'],
  ['four days missed', away, '6 - no end', '6 - no end'],
  ['a rebalance since', [...away, 'R'], '0 - no end', '0 - no end'],
  ['all done since', [...away, 'R', ...times(2, 'all')], '0 4.0 in time', '0 4.3 in time'],
  ['half done since', [...away, 'R', ...times(9, 'half')], '9 2.0 late', '9 2.0 late'],
  [
    'nearly all missed, and a rebalance',
    ['all', ...times(9, 'none'), 'R'],
    '0 - no end',
    '0 - no end',
  ],
])('%s', (_, days, morning, evening) => {
  expect(simulate(...days)).toEqual({ morning, evening });
});

/**
 * How many chapters of a weight of 1 were studied on each day since the start, and after a "|" today. The plan has
 * 60 of them for 30 days, and is rebalanced this morning.
 */
function paceAfter(days: string, more: Partial<SyllabusPlan> = {}) {
  const [before = '', onToday = ''] = days.split('|');
  const today = addDays(START, before.length);
  const plan = planByWizard(Array<number>(60).fill(1), {
    startDate: START,
    endDate: addDays(START, 29),
    ...more,
  });
  const counts = [...before, ...onToday].map(Number);
  // One date per chapter: "22|1" gives December 1 twice, December 2 twice and December 3 once.
  const dates = counts.flatMap((count, day) => Array<string>(count).fill(addDays(START, day)));
  // Chapters are ticked in plan order, so the digits of a case may add up to 60 at most.
  const ticks = dates.map((date, index) => tick(plan.items[index]!, date));
  // The rebalance happens in the morning, so today's ticks, which are the last ones, are left out
  // here. The standing below gets them all.
  const studied = buildStudiedSet(ticks.slice(0, ticks.length - Number(onToday)));
  const moved = { ...plan, ...rebalancePlan(plan, studied, today) };
  const { pace, finishDate } = planStandingOf(moved, ticks, today);
  return `${pace?.toFixed(1) ?? '—'} ${finishDate?.slice(5) ?? '—'}`;
}

// "2222222220" is 18 chapters in 10 days, a pace of 1.8. The other 42 would take 24 days, but with
// two days tolerated 42 * 8 / 18 = 18.7 fit into the 20 left, so the end stays 12-30. "2220220220"
// is only 14: 46 * 8 / 14 = 26.3 don't fit, and 33 days from 12-11 end on 01-12.
test.each<[string, string, Partial<SyllabusPlan>, string]>([
  ['no pace before three days', '22', {}, '— —'],
  ['nor on the evening of the third', '22|2', {}, '— —'],
  ['as much as is needed', '222', {}, '2.0 12-30'],
  ['more than that', '3333333333', {}, '3.0 12-20'],
  ['a day of work short', '2222222220', {}, '1.8 12-30'],
  ['three days short', '2220220220', {}, '1.4 01-12'],
  ['four fifths for long', '22211222112221122211', {}, '1.6 01-07'],
  ['a late start', '0000000333', {}, '3.0 12-27'],
  ['two days away', '222222200', {}, '1.6 01-08'],
  ['three days away', '2222222000', {}, '— —'],
  ['the first tick since', '2222222000|3', {}, '— —'],
  ['four days away, and all done since', '22222222000032323', {}, '2.3 12-28'],
  ['too little done since', '2222222200001212121', {}, '1.6 01-10'],
  ['a week away', '2220000000333', {}, '2.5 12-28'],
  ['away in the first week', '22200002', {}, '2.0 12-26'],
  ['eleven days away, then half of what is needed', '22200000000000222', {}, '2.0 01-10'],
  ['eleven days away, and all done since', '22200000000000444', {}, '4.0 12-28'],
  ['one of the first three days missed', '202', {}, '1.3 12-30'],
  ['one of the first four missed', '2202', {}, '1.5 12-30'],
  ['away as often as not', '22200022200022', {}, '1.1 01-22'],
  ['at weekends only, but all', '00000770000077000', {}, '2.3 12-30'],
  ['of two weeks at most', '9911111111111111', {}, '1.0 01-13'],
  ['days off', '333300333', { offDays: [6, 0] }, '3.0 12-28'],
  ['days for revision', '33333330333303030', { bufferDays: 15 }, '2.1 12-27'],
  ['today is open', '2222222222|0', {}, '2.0 12-30'],
  ['today is half done', '2222222222|1', {}, '2.0 12-30'],
  ['today helps', '2220220220|9', {}, '2.1 12-26'],
  ['today was too little to help', '2220220220|1', {}, '1.4 01-12'],
  ['the last day', '22222222222222222222222222222', {}, '2.0 12-30'],
  ['after the deadline', '222222222222222222222222222220', {}, '1.9 12-31'],
  ['all is done', '33333333333333333333', {}, '— —'],
])('%s: %s', (_, days, more, expected) => {
  expect(paceAfter(days, more)).toBe(expected);
});
