import type { TimeBlock, TimeBlockLog } from '../../../api/shapes/organisers';
import { addDays } from '../../../core/dates';
import { spansOn } from '../../../organisers/timetable';
import { findOverlap, lastsIntoNextDay, writtenLength } from './blocks';
import { analyse } from './blockStats';
import { aroundNow, dayTotal, freeTimes, proposedTimes, timeAt } from './dayPlan';

const EVERY_DAY = ['mon', 'tue', 'wed', 'thu', 'fri', 'sat', 'sun'] as TimeBlock['days'];

const block = (times: string, more: Partial<TimeBlock> = {}) => {
  const [startTime, endTime] = times.split('-');
  return { _id: times, title: times, startTime, endTime, days: EVERY_DAY, isActive: true, ...more };
};
const day = (...times: string[]) => spansOn(times.map((each) => block(each)) as TimeBlock[], 'mon');

test.each([
  [[], '24h', '00:00-24:00'],
  [['21:00-23:20'], '21h 40m', '00:00-21:00 23:20-24:00'],
  [['21:00-23:20', '23:20-00:00'], '21h', '00:00-21:00'],
  // The night before reaches into the day, too.
  [['22:00-06:00'], '16h', '06:00-22:00'],
  [['18:00-07:00', '08:00-18:00'], '1h', '07:00-08:00'],
  // Ten minutes aren't offered, a quarter of an hour is.
  [['00:00-09:00', '09:10-10:00', '10:15-24:00'], '0h 25m', '10:00-10:15'],
  [['00:00-11:00', '10:00-10:30', '11:00-23:59'], '0h 1m', ''],
])('a day of %j has %s free: %s', (times, free, slots) => {
  const { minutes, slots: offered } = freeTimes(day(...times));
  expect(dayTotal(minutes)).toBe(free);
  const shown = offered.map(
    ({ start, end }) => `${timeAt(start)}-${end === 1440 ? '24:00' : timeAt(end)}`,
  );
  expect(shown.join(' ')).toBe(slots);
});

test('a free slot proposes an hour at most, and midnight as 00:00', () => {
  expect(proposedTimes({ start: 850, end: 1020 })).toEqual({
    startTime: '14:10',
    endTime: '15:10',
  });
  expect(proposedTimes({ start: 1400, end: 1440 })).toEqual({
    startTime: '23:20',
    endTime: '00:00',
  });
});

test.each([
  [540, '09:00-10:00', '10:30-11:00'],
  [600, undefined, '10:30-11:00'],
  [1380, '22:00-06:00', undefined],
  [30, '22:00-06:00', '09:00-10:00'],
  [360, undefined, '09:00-10:00'],
])('at minute %d runs %s, and next is %s', (now, running, next) => {
  const around = aroundNow(day('09:00-10:00', '10:30-11:00', '22:00-06:00'), now);
  expect([around.running?.block._id, around.next?.block._id]).toEqual([running, next]);
});

test.each([
  ['07:59-09:00', {}, '07:00-08:00'],
  ['08:00-09:00', {}, undefined],
  ['07:00-09:00', { days: ['sat'] }, undefined],
  ['07:30-07:40', { _id: '07:00-08:00' }, undefined],
  // Over midnight, and from Sunday into Monday.
  ['02:00-03:00', { days: ['tue'] }, '22:00-06:00'],
  ['02:00-03:00', { days: ['mon'] }, undefined],
  ['23:00-07:30', { days: ['sun'] }, '07:00-08:00'],
  ['18:00-22:01', { days: ['mon'] }, '22:00-06:00'],
  ['06:00-07:00', { days: ['tue'] }, undefined],
])('%s %j overlaps with %s', (times, own, other) => {
  const known = [
    block('07:00-08:00', { days: ['mon', 'fri'] }),
    block('07:00-12:00', { isActive: false }),
    block('22:00-06:00', { days: ['mon'] }),
  ] as TimeBlock[];
  const { _id, ...asked } = { ...block(times), ...own } as TimeBlock;
  expect(findOverlap(asked, known, _id)?._id).toBe(other);
});

test.each([
  ['18:00-07:00', '13h', true],
  ['23:20-00:00', '40m', false],
  ['07:00-07:00', '', false],
])('a block of %s lasts %s, into the next day: %s', (times, length, isOver) => {
  const asked = block(times) as TimeBlock;
  expect([writtenLength(asked), lastsIntoNextDay(asked)]).toEqual([length, isOver]);
});

test('thirty days are judged by the marks, block by block and weekday by weekday', () => {
  const today = '2026-03-16'; // A Monday.
  const days = Array.from({ length: 30 }, (_, index) => addDays(today, index - 29));
  const daily = block('06:00-07:00', { _id: 'daily' });
  const mondays = block('20:00-22:00', { _id: 'mondays', days: ['mon'] });
  const old = block('05:00-05:30', { _id: 'old', isActive: false });
  const log = (blockId: string, date: string, isCompleted: boolean, actualDuration = 0) =>
    ({ blockId, date, isCompleted, actualDuration }) as TimeBlockLog;
  const logs = [
    ...days.map((date) => log('daily', date, date !== today && date !== days[9], 59)),
    log('mondays', today, false),
    log('mondays', today, true, 3600),
    log('mondays', days[28]!, true, 3600),
  ];
  const stats = analyse([old, mondays, daily] as TimeBlock[], logs, days, 'completion');
  expect(stats.perBlock.map(({ block: { _id }, ...own }) => [_id, own])).toMatchObject([
    ['daily', { done: 28, total: 30, pct: 93, streak: 0, maxStreak: 19, actualMins: 29 }],
    // Five Mondays, the last of them done.
    ['mondays', { done: 1, total: 5, pct: 20, streak: 1, maxStreak: 1, timePct: 10 }],
    ['old', { done: 0, total: 30, pct: 0 }],
  ]);
  expect(stats.summary).toMatchObject({ done: 29, total: 35, pct: 83, actualMins: 89 });
  expect(stats.topStreak).toBe(19);
  expect(stats.perWeekday[0]).toEqual({ id: 'mon', short: 'Mon', value: 50 });
});

test('a block is judged from the day on which it was made', () => {
  const days = ['2026-03-14', '2026-03-15', '2026-03-16'];
  const made = block('06:00-07:00', {
    _id: 'b',
    createdAt: new Date(2026, 2, 15, 9).toISOString(),
  });
  const totalWith = (...dates: string[]) => {
    const logs = dates.map((date) => ({ blockId: 'b', date, isCompleted: true }) as TimeBlockLog);
    return analyse([made as TimeBlock], logs, days, 'completion').summary.total;
  };
  expect(totalWith()).toBe(2);
  // After midnight, what had begun the evening before can be marked too.
  expect(totalWith('2026-03-14')).toBe(3);
});
