import { nextExam } from './examCountdown';

const exam = (name: string, examDateTime: string) => ({ _id: name, name, examDateTime });
const at = (day: number, hour: number) => new Date(2026, 11, day, hour).toISOString();

test('the next exam is counted by the calendar, and gone the day after', () => {
  const exams = [exam('Mains', at(27, 9)), exam('Prelims', at(24, 9)), exam('Mock', at(24, 9))];
  const next = (today: string) => nextExam(exams, today);
  expect(next('2026-12-23')).toEqual({ name: 'Prelims', days: 1 });
  expect(next('2026-12-24')).toEqual({ name: 'Prelims', days: 0 });
  expect(next('2026-12-25')).toEqual({ name: 'Mains', days: 2 });
  expect(next('2026-12-28')).toBeNull();
  expect(nextExam([exam('Never', 'soon')], '2026-12-24')).toBeNull();
  expect(nextExam(undefined, '2026-12-24')).toBeNull();
});
