/*
 * Tests how planned days become bar heights and totals, and which days are kept.
 */
import { addDays } from '../../../../core/dates';
import { studiedBars, studiedTotals } from './studiedBars';

const day = (plannedCount: number, doneCount: number, onTimeCount: number, isToday = false) => ({
  date: '2026-03-05',
  plannedCount,
  doneCount,
  onTimeCount,
  isToday,
});

// The largest plan has 4 chapters and the chart is 120 high, so each chapter is 30 high. Today's 3
// open chapters become 90 of pending, not missed.
test('a bar has a part for each outcome, and today nothing is missed yet', () => {
  const days = [day(3, 2, 1), day(2, 2, 2), day(4, 1, 1, true)];
  expect(studiedBars(days)).toMatchObject([
    { onTime: 30, late: 30, missed: 30, pending: 0 },
    { onTime: 60, late: 0, missed: 0, pending: 0 },
    { onTime: 30, late: 0, missed: 0, pending: 90 },
  ]);
  expect(studiedTotals(days)).toEqual({ onTime: 4, late: 1, missed: 1, planned: 9 });
});

// Of 30 days from 20 November the first two are dropped, so the labels run from 22/11 to 19/12.
test('the latest 28 days have a bar', () => {
  const days = Array.from({ length: 30 }, (_, index) => ({
    ...day(1, 1, 1),
    date: addDays('2026-11-20', index),
  }));
  const labels = studiedBars(days).map(({ label }) => label);
  expect([labels.length, labels[0], labels.at(-1)]).toEqual([28, '22/11', '19/12']);
});
