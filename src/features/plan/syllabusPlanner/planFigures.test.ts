import { item, planOf, syllabus, tick, unit } from '../../../../jest/samplePlan';
import { addDays, localDateKey } from '../../../core/dates';
import { planFiguresOf } from './planFigures';

const today = localDateKey();
const dayIn = (days: number) => addDays(today, days);

test('a good first day is no reason to call a new plan late', () => {
  const items = ['Preamble', 'Rights', 'Duties'].map((title, index) =>
    item(title, dayIn(index), 2),
  );
  const plan = planOf({ startDate: today, endDate: dayIn(8), items });
  const ticks = [tick(unit('Preamble'), today)];
  expect(planFiguresOf(plan, ticks, syllabus, today).finishDate).toBe(dayIn(2));
});

test('the timeline counts the days with something planned, and ends in revision', () => {
  const plan = planOf({
    startDate: dayIn(-3),
    endDate: dayIn(3),
    bufferDays: 1,
    items: [
      item('Preamble', dayIn(-3)),
      item('Rights', dayIn(-1)),
      item('Duties', today),
      item('Banking', dayIn(2), 1, 'Economy'),
    ],
  });
  const ticks = [tick(unit('Preamble'), dayIn(-3)), tick(unit('Banking', 'Economy'), today)];
  const { timeline, dayNumbers, todayNumber } = planFiguresOf(plan, ticks, undefined, today);
  expect(
    timeline.map((day) => [day.dayNumber, day.date, day.status, day.doneCount, day.plannedCount]),
  ).toEqual([
    [1, dayIn(-3), 'cleared', 1, 1],
    [2, dayIn(-1), 'missed', 0, 1],
    [3, today, expect.any(String), 0, 1],
    [4, dayIn(2), 'cleared', 1, 1],
    [5, dayIn(3), 'revision', 2, 4],
  ]);
  expect(todayNumber).toBe(3);
  expect(dayNumbers.get(dayIn(2))).toBe(4);
});
