/*
 * Checks the timeline that `planFiguresOf` builds from a small sample plan with past, present and
 * future chapters and one revision day.
 */
import { item, planOf, tick, unit } from '../../../../jest/samplePlan';
import { addDays, dowOf, localDateKey } from '../../../core/dates';
import { planFiguresOf } from './planFigures';

/**
 * The dates are relative to the real current day, so the expectations have to be written as
 * offsets too.
 */
const today = localDateKey();
const dayIn = (days: number) => addDays(today, days);

// Days 2 and 5 have nothing planned and are missing from the result, but the other days keep their
// numbers. The plan spans seven days, so the weekday taken off occurs once.
test('the timeline has the days with something planned, and ends in revision', () => {
  const plan = planOf({
    startDate: dayIn(-3),
    endDate: dayIn(3),
    bufferDays: 1,
    dailyCapacity: 1,
    offDays: [dowOf(dayIn(-2))],
    items: [
      item('Preamble', dayIn(-3)),
      item('Rights', dayIn(-1)),
      item('Duties', today),
      item('Banking', dayIn(2), 1, 'Economy'),
    ],
  });
  // Banking is ticked today but planned for day 6. It clears that day ahead of time and leaves
  // today's count at 0 of 1.
  const ticks = [tick(unit('Preamble'), dayIn(-3)), tick(unit('Banking', 'Economy'), today)];
  const { timeline } = planFiguresOf(plan, ticks, undefined, today);
  expect(
    timeline.map((day) => [day.dayNumber, day.date, day.status, day.doneCount, day.plannedCount]),
  ).toEqual([
    [1, dayIn(-3), 'cleared', 1, 1],
    [3, dayIn(-1), 'missed', 0, 1],
    [4, today, expect.any(String), 0, 1],
    [6, dayIn(2), 'cleared', 1, 1],
    [7, dayIn(3), 'revision', 2, 4],
  ]);
});
