/**
 * @jest-environment ./jest/inZone.js
 * @jest-environment-options {"zone": "Asia/Kolkata"}
 */
import { setZone } from '../../../jest/setZone';
import { item, planOf } from '../../../jest/samplePlan';
import type { PlanItem } from '../../api/shapes/study';
import { addDays, localDateKey } from '../../core/dates';
import { plannedDaysOf, type PlannedDays } from '../../syllabus/plan/plannedDays';
import { rebalancePlan } from '../../syllabus/plan/rebalance';
import { measurePlan } from '../../syllabus/planProgress/planProgress';
import { planFiguresOf } from './syllabusPlanner/planFigures';
import { todayPlanOf } from './today/todayPlan';

// Ten days, with three chapters on each of the first eight. In New York the third has 25 hours.
const START = '2026-10-30';
/**
 * Chapters 0 to 2 fall on 30 October and 21 to 23 on 6 November, which leaves the last two days of
 * the plan free.
 */
const items = Array.from({ length: 24 }, (_, index) =>
  item(`${index}`, addDays(START, Math.floor(index / 3))),
);
const plan = planOf({ startDate: START, endDate: '2026-11-08', items });

/** One chapter is studied before five in the morning, two in the evening. */
const TIMES = ['04:30', '20:00', '20:30'];
/** The fourth day is left out, and made up for on the last one; the ninth has no chapters of its own. */
const studiedOn = (planned: string) => (planned === '2026-11-02' ? '2026-11-08' : planned);
/**
 * The ticks that exist at a given moment; later ones are dropped, as the figures must not know of
 * them.
 */
const ticksUntil = (now: Date) =>
  items
    .map(({ plannedDate, mainTopic, topic, subTopic }: PlanItem, index) => {
      // The time has no offset, so it is a wall time in the zone set at the call. Chapter 9,
      // planned for 2 November, gets its tick on 8 November at 04:30.
      const at = new Date(`${studiedOn(plannedDate)}T${TIMES[index % 3]}`);
      const createdAt = at.toISOString();
      return { level: 'subtopic' as const, mainTopic, topic, subTopic, createdAt, at };
    })
    .filter(({ at }) => at <= now);

afterEach(() => jest.useRealTimers());

// Both zones must give the same figures for the same wall time, even though their days begin at
// different moments and one has a day of 25 hours.
describe.each(['Asia/Kolkata', 'America/New_York'])('in %s', (zone) => {
  // The figures can be followed by hand. On 4 November at 00:30, 12 chapters were ticked in five
  // days, a pace of 2.4; the 12 left take five more days, up to the 8th. By 21:00 it is 15 in six
  // days, so 2.5. The 2nd stops being missed on the 8th at 05:00, when the first of its chapters
  // has been made up for.
  test.each`
    now                   | deadlineIn | day               | lead  | pace     | finish          | missed
    ${'2026-10-30T00:30'} | ${9}       | ${'Day 1 of 10'}  | ${0}  | ${null}  | ${null}         | ${''}
    ${'2026-10-30T05:00'} | ${9}       | ${'Day 1 of 10'}  | ${0}  | ${null}  | ${null}         | ${''}
    ${'2026-10-30T08:00'} | ${9}       | ${'Day 1 of 10'}  | ${0}  | ${null}  | ${null}         | ${''}
    ${'2026-10-30T21:00'} | ${9}       | ${'Day 1 of 10'}  | ${0}  | ${null}  | ${null}         | ${''}
    ${'2026-10-31T21:00'} | ${8}       | ${'Day 2 of 10'}  | ${0}  | ${null}  | ${null}         | ${''}
    ${'2026-11-01T21:00'} | ${7}       | ${'Day 3 of 10'}  | ${0}  | ${null}  | ${null}         | ${''}
    ${'2026-11-02T00:30'} | ${6}       | ${'Day 4 of 10'}  | ${0}  | ${'3.0'} | ${'2026-11-06'} | ${''}
    ${'2026-11-04T00:30'} | ${4}       | ${'Day 6 of 10'}  | ${-3} | ${'2.4'} | ${'2026-11-08'} | ${'2'}
    ${'2026-11-04T05:00'} | ${4}       | ${'Day 6 of 10'}  | ${-3} | ${'2.4'} | ${'2026-11-08'} | ${'2'}
    ${'2026-11-04T08:00'} | ${4}       | ${'Day 6 of 10'}  | ${-3} | ${'2.4'} | ${'2026-11-08'} | ${'2'}
    ${'2026-11-04T21:00'} | ${4}       | ${'Day 6 of 10'}  | ${-3} | ${'2.5'} | ${'2026-11-08'} | ${'2'}
    ${'2026-11-08T00:30'} | ${0}       | ${'Day 10 of 10'} | ${-3} | ${'2.3'} | ${'2026-11-08'} | ${'2'}
    ${'2026-11-08T05:00'} | ${0}       | ${'Day 10 of 10'} | ${-2} | ${'2.3'} | ${'2026-11-08'} | ${''}
    ${'2026-11-08T08:00'} | ${0}       | ${'Day 10 of 10'} | ${-2} | ${'2.3'} | ${'2026-11-08'} | ${''}
    ${'2026-11-08T21:00'} | ${0}       | ${'Day 10 of 10'} | ${0}  | ${null}  | ${null}         | ${''}
    ${'2026-11-09T00:30'} | ${-1}      | ${null}           | ${0}  | ${null}  | ${null}         | ${''}
  `('at $now', ({ now, deadlineIn, day, lead, pace, finish, missed }) => {
    // The order matters: the zone decides which moment the string `now` means, and the faked clock
    // decides what `localDateKey` and `new Date()` give below.
    setZone(zone);
    jest.useFakeTimers({ now: new Date(now) });
    const today = localDateKey();
    const ticks = ticksUntil(new Date());
    const onToday = todayPlanOf(plan, ticks, today);
    const inPlanner = planFiguresOf(plan, ticks, undefined, today);
    // Today's view and the planner get the same plan and ticks, so they have to agree on each of
    // these figures.
    for (const standing of [onToday, inPlanner]) {
      expect({
        deadlineIn: standing.stats.daysToDeadline,
        day: standing.dayText,
        lead: standing.stats.lead,
        pace: standing.pace?.toFixed(1) ?? null,
        finish: standing.finishDate,
      }).toEqual({ deadlineIn, day, lead, pace, finish });
    }
    const { studied } = onToday;
    // The third reckoning takes the studied set found by the first one, so a difference can only
    // come from how it measures.
    const records = { plan, studiedSet: studied, progressItems: ticks, dailyDays: [], today };
    expect(measurePlan(records)).toMatchObject({
      dayCount: 10,
      status: onToday.stats.status,
      topics: { delta: lead },
    });

    // The days of the month that the planner's history marks as missed, joined by spaces:
    // '2026-11-02' becomes 2, and no missed day gives an empty string.
    const missedDaysOf = (each: typeof plan, noted: PlannedDays | null = null) =>
      planFiguresOf(each, ticks, undefined, today, noted)
        .history.past.filter(({ status }) => status === 'missed')
        .map(({ date }) => Number(date.slice(-2)))
        .join(' ');
    expect(missedDaysOf(plan)).toBe(missed);
    // Rebalancing gives chapters new dates, so a missed day may no longer have any in the moved
    // plan. `noted` is taken from the plan as it was before, and with it the history must still
    // show the same missed days.
    const { items: moved } = rebalancePlan(plan, studied, today);
    const noted = plannedDaysOf(plan, studied, null, today);
    expect(missedDaysOf({ ...plan, items: moved }, noted)).toBe(missed);
  });
});
