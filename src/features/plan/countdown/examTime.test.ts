import { examDateText, firstExamDate, isClose, isUpcoming, timeLeft } from './examTime';

const now = new Date(2026, 2, 10, 22, 15).getTime();
const examIn = (ms: number) => ({
  _id: 'a',
  name: 'Prelims',
  examDateTime: new Date(now + ms).toISOString(),
});
const WEEK = 7 * 86_400_000;

it.each([
  [0, false, true, [0, 0, 0, 0]],
  [1, true, true, [0, 0, 0, 0]],
  [WEEK - 1, true, true, [6, 23, 59, 59]],
  [WEEK, true, false, [7, 0, 0, 0]],
  [120 * 86_400_000 + 3_661_000, true, false, [120, 1, 1, 1]],
])('an exam in %s ms', (ms, upcoming, close, left) => {
  const exam = examIn(ms);
  expect(isUpcoming(exam, now)).toBe(upcoming);
  expect(isClose(exam, now)).toBe(close);
  expect(Object.values(timeLeft(exam, now))).toEqual(left);
});

it('proposes nine in the morning, a week from now', () => {
  expect(examDateText(firstExamDate(now))).toBe('Mar 17, 2026, 09:00');
});
