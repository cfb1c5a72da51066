/**
 * @jest-environment ./jest/inZone.js
 * @jest-environment-options {"zone": "Asia/Kolkata"}
 */
import { setZone } from '../../../../jest/setZone';
import { dateAndTime } from '../../../core/dates';
import { firstExamDate, isClose, isUpcoming, nextExam, timeLeft } from './examTime';

/**
 * Late in the evening, so that nine o'clock a week later is less than seven full days away: 6
 * days, 10 hours and 45 minutes.
 */
const now = new Date(2026, 2, 10, 22, 15).getTime();
const examIn = (ms: number) => ({
  _id: 'a',
  name: 'Prelims',
  examDateTime: new Date(now + ms).toISOString(),
});
const WEEK = 7 * 86_400_000;

// The edges count here: an exam at this very moment is already past, one millisecond ahead still
// shows four zeros, and exactly a week ahead is no longer close. In the last row 3,661,000 ms are
// one hour, one minute and one second.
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
  // Compares by position, so `timeLeft` has to list its keys from days down to seconds.
  expect(Object.values(timeLeft(exam, now))).toEqual(left);
});

it('proposes nine in the morning, a week from now', () => {
  expect(dateAndTime(firstExamDate(now))).toBe('Mar 17, 2026, 09:00');
});

describe.each(['Asia/Kolkata', 'America/New_York'])('in %s', (zone) => {
  // A time without an offset is read in the current zone, so this must be called inside a test,
  // after `setZone`.
  const exam = (name: string, time: string) => ({
    _id: name,
    name,
    examDateTime: new Date(`2026-12-${time}`).toISOString(),
  });
  const moment = (time: string) => Date.parse(`2026-12-${time}`);
  beforeAll(() => setZone(zone));
  afterAll(() => setZone('Asia/Kolkata'));

  it.each([
    ['23T21:00', 'Prelims 1'],
    ['24T00:30', 'Prelims 0'],
    ['24T05:00', 'Prelims 0'],
    ['24T08:00', 'Prelims 0'],
    ['24T09:00', 'Interview 0'],
    ['24T21:00', 'Mains 3'],
    ['25T00:30', 'Mains 2'],
    ['27T08:00', 'Mains 0'],
    // No further exam is ahead.
    ['27T21:00', 'Mains 0 over'],
    ['28T00:30', 'none'],
  ])('on %s the next exam is %s', (now, expected) => {
    // Out of order on purpose: the nearest exam has to be found by its date.
    const exams = [exam('Mains', '27T09:00'), exam('Prelims', '24T09:00')];
    const next = nextExam([...exams, exam('Interview', '24T15:00')], moment(now));
    const words = next && [next.name, next.days, ...(next.isOver ? ['over'] : [])].join(' ');
    expect(words ?? 'none').toBe(expected);
  });
});

it('knows no next exam without a date, or before there are any', () => {
  expect(nextExam([{ _id: 'a', name: 'Never', examDateTime: 'soon' }], now)).toBeNull();
  expect(nextExam(undefined, now)).toBeNull();
});
