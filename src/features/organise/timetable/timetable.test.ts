/*
 * Checks the pure logic of the timetable: free time and proposals for new blocks, overlaps, and
 * the statistics of thirty days. Small helpers build blocks from strings such as "09:00-10:00" and
 * logs from a block id and a date, and tables of cases run through them. The date of today is
 * fixed and the current time is passed in, so the results don't depend on when the tests run.
 */
import type { TimeBlock, TimeBlockLog } from '../../../api/shapes/organisers';
import { daysUpTo } from '../../../core/dates';
import { spansOn } from '../../../organisers/timetable';
import { findOverlap, lastsIntoNextDay, durationLabel } from './blocks';
import { analyse, recordOf } from './blockStats';
import {
  aroundNow,
  dayTotal,
  freeHour,
  freeTimes,
  proposedTimes,
  startedAt,
  timeAt,
} from './dayPlan';

const EVERY_DAY = ['mon', 'tue', 'wed', 'thu', 'fri', 'sat', 'sun'] as TimeBlock['days'];

/**
 * The times also serve as id and title, so a case can name the block it expects by its times.
 * Fields that no case needs are left out, hence the casts to `TimeBlock`.
 */
const block = (times: string, more: Partial<TimeBlock> = {}) => {
  const [startTime, endTime] = times.split('-');
  return { _id: times, title: times, startTime, endTime, days: EVERY_DAY, isActive: true, ...more };
};
/**
 * The blocks are on every day, so one that lasts over midnight shows up twice on this Monday: as
 * the end of last night's and as tonight's.
 */
const day = (...times: string[]) => spansOn(times.map((each) => block(each)) as TimeBlock[], 'mon');

// The total counts each gap, the slots only those from 15 minutes on: 10 + 15 minutes are free in
// the sixth case, but one slot is offered. In the last case a block lies within a longer one; its
// earlier end, 10:30, must not open a gap before 11:00.
test.each([
  [[], '24h', '00:00-24:00'],
  [['21:00-23:20'], '21h 40m', '00:00-21:00 23:20-24:00'],
  [['21:00-23:20', '23:20-00:00'], '21h', '00:00-21:00'],
  // Last night's block lasts into this day.
  [['22:00-06:00'], '16h', '06:00-22:00'],
  [['18:00-07:00', '08:00-18:00'], '1h', '07:00-08:00'],
  // Ten minutes aren't offered, a quarter of an hour is.
  [['00:00-09:00', '09:10-10:00', '10:15-24:00'], '0h 25m', '10:00-10:15'],
  [['00:00-11:00', '10:00-10:30', '11:00-23:59'], '0h 1m', ''],
])('a day of %j has %s free: %s', (times, free, slots) => {
  const { minutes, slots: offered } = freeTimes(day(...times));
  expect(dayTotal(minutes)).toBe(free);
  // `timeAt` writes 1440 as "00:00"; the end of the day is spelled "24:00" here to tell it from
  // the start.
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
  // 1400 + 60 would be 1460, so the end is cut to 1440.
  expect(proposedTimes({ start: 1400, end: 1440 })).toEqual({
    startTime: '23:20',
    endTime: '00:00',
  });
});

test.each([
  // The whole length is free; a part of it; nothing.
  ['09:15', '09:15-09:55'],
  ['08:09', '08:09-08:40'],
  ['08:40', '08:40-09:20'],
  ['08:50', '08:50-09:30'],
  ['17:45', '17:45-18:00'],
  ['23:50', '23:50-00:10'],
])('a new block of 08:00-08:40 among others, begun at %s, is %s', (start, times) => {
  // Out of order on purpose. From 17:45 the 40 minutes reach 18:25 and meet two blocks; only if
  // the earlier one, at 18:00, is found first does the shortened block fit. Cut at 18:15, it would
  // still overlap, and the full length would be kept.
  const others = ['18:15-19:00', '18:00-18:10', '08:40-09:00', '00:10-01:00'].map((each) =>
    block(each),
  ) as TimeBlock[];
  const { startTime, endTime } = startedAt(start, block('08:00-08:40') as TimeBlock, others);
  expect(`${startTime}-${endTime}`).toBe(times);
});

test.each([
  [[], '06:00'],
  [['05:45-06:15', '07:00-08:00'], '08:00'],
  [['00:00-23:00'], '23:00'],
  [['00:00-23:30'], undefined],
])('with %j, a new block begins at %s', (times, start) => {
  // The search starts at 06:00 and wraps around midnight, so undefined means that none of the 24
  // full hours is free.
  expect(freeHour(times.map((each) => block(each)) as TimeBlock[])?.startTime).toBe(start);
});

// Ends are exclusive: at 600, which is 10:00, the first block is over. `next` looks no further
// than this day, so at 23:00 there is none.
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
  // The inactive block covers Saturday morning too, yet the case of 07:00-09:00 on Saturday finds
  // nothing.
  const known = [
    block('07:00-08:00', { days: ['mon', 'fri'] }),
    block('07:00-12:00', { isActive: false }),
    block('22:00-06:00', { days: ['mon'] }),
  ] as TimeBlock[];
  // The id is passed separately, as when a block is edited: it mustn't overlap with its own saved
  // times.
  const { _id, ...asked } = { ...block(times), ...own } as TimeBlock;
  expect(findOverlap(asked, known, _id)?._id).toBe(other);
});

// The same start and end mean no length, not a whole day. 23:20 is minute 1400, and 40 more make
// exactly 1440, which isn't yet the next day.
test.each([
  ['18:00-07:00', '13h', true],
  ['23:20-00:00', '40m', false],
  ['07:00-07:00', '', false],
])('a block of %s lasts %s, into the next day: %s', (times, length, isOver) => {
  const asked = block(times) as TimeBlock;
  expect([durationLabel(asked), lastsIntoNextDay(asked)]).toEqual([length, isOver]);
});

/**
 * Five in the morning, local time: before any block that uses it begins, so the day of making
 * counts.
 */
const madeAt = (day: string) => new Date(`${day}T05:00`).toISOString();
/**
 * The duration is in seconds: 3600 fills a block of an hour.
 */
const mark = (blockId: string, date: string, isCompleted = true, actualDuration = 0) =>
  ({ blockId, date, isCompleted, actualDuration }) as TimeBlockLog;
const today = '2026-03-16'; // A Monday.
/**
 * The earliest comes first: `days[29]` is today, `days[28]` yesterday, a Sunday.
 */
const days = daysUpTo(today, 30);
const at = (time: string, day = today) => new Date(`${day}T${time}`).getTime();

test('thirty days are judged by the marks, block by block and weekday by weekday', () => {
  const daily = block('06:00-07:00', { _id: 'daily' });
  const mondays = block('20:00-22:00', { _id: 'mondays', days: ['mon'] });
  const old = block('05:00-05:30', { _id: 'old', isActive: false });
  // The days missed are 9 and 28, which leaves 10 to 27 as the longest run, 18 days. Today's
  // second log for 'mondays' must win over the unticked one, and its log on a Sunday must be
  // ignored.
  const logs = [
    ...days.map((date) => mark('daily', date, date !== days[28] && date !== days[9], 59)),
    mark('mondays', today, false),
    mark('mondays', today, true, 3600),
    mark('mondays', days[28]!, true, 3600),
  ];
  // Worst first, so that the order expected below proves the sorting.
  const blocks = [old, mondays, daily] as TimeBlock[];
  const stats = analyse(blocks, logs, days, 'completion', at('21:00'));
  expect(stats.perBlock.map(({ block: { _id }, ...own }) => [_id, own])).toMatchObject([
    ['daily', { done: 28, total: 30, pct: 93, streak: 1, maxStreak: 18, actualMins: 29 }],
    // Five Mondays, the last of them done.
    ['mondays', { done: 1, total: 5, pct: 20, streak: 1, maxStreak: 1 }],
    ['old', { done: 0, total: 29, pct: 0 }],
  ]);
  // The inactive block is left out: 30 + 5 blocks, and 30 × 59 + 3600 seconds, rounded down to 89
  // minutes.
  expect(stats.summary).toMatchObject({ done: 29, total: 35, pct: 83, actualMins: 89 });
  expect(stats.topStreak).toBe(18);
  // Of ten blocks on five Mondays, 'daily' was done five times and 'mondays' once.
  expect(stats.perWeekday[0]).toEqual({ id: 'mon', short: 'Mon', value: 60 });
});

test.each([
  // made, marked, now, done of so many, share, streak, today's mark, yesterday's
  ['a new timetable in the morning', today, [], at('07:00'), '0/0', null, 0, 'open', 'free'],
  ['the same in the evening', today, [], at('23:59'), '0/0', null, 0, 'open', 'free'],
  ['its first tick', today, [today], at('07:00'), '1/1', 100, 1, 'all', 'free'],
  [
    'kept each day until now',
    days[8]!,
    days.slice(8, 29),
    at('07:00'),
    '21/21',
    100,
    21,
    'open',
    'all',
  ],
  ['kept today, too', days[8]!, days.slice(8), at('21:00'), '22/22', 100, 22, 'all', 'all'],
  ['a day was left out', days[27]!, [days[27]!], at('12:00'), '1/2', 50, 0, 'open', 'none'],
  // Last night's block can be ticked until noon.
  ['in the morning', days[28]!, [], at('11:59'), '0/0', null, 0, 'open', 'open'],
  ['from noon on', days[28]!, [], at('12:00'), '0/1', 0, 0, 'open', 'none'],
])('what is still open counts once it is done: %s', (_, made, marked, now, ...expected) => {
  const night = block('22:00-06:00', { _id: 'b', createdAt: madeAt(made) }) as TimeBlock;
  const logs = marked.map((day) => mark('b', day));
  const { perBlock, summary } = analyse([night], logs, days, 'completion', now);
  // The marks come from `recordOf`, the counts from `analyse`; both get the same logs and time, so
  // the two must agree on what is open.
  const marks = [today, days[28]!].map((day) => recordOf([night], logs, day, now).mark);
  const { done, total, pct } = summary;
  expect([`${done}/${total}`, pct, perBlock[0]!.streak, ...marks]).toEqual(expected);
});

test('a weekday without a block has no share; a day with some of its blocks done is partly kept', () => {
  const [a, b] = ['06:00-07:00', '07:00-08:00'].map((times) => block(times, { days: ['sun'] }));
  const blocks = [a, b] as TimeBlock[];
  const logs = [mark(a!._id, days[28]!)];
  const { perWeekday } = analyse(blocks, logs, days, 'completion', at('07:00'));
  // Five Sundays with two blocks each make ten, and one is done. Null, unlike 0, means that
  // nothing was planned.
  expect(perWeekday.map(({ value }) => value)).toEqual([null, null, null, null, null, null, 10]);
  expect(recordOf(blocks, logs, days[28]!, at('07:00')).mark).toBe('some');
});

const [YESTERDAY, FIRST_DAY] = [days[28]!, today];
// In the second case yesterday gives 0 of 60 minutes; today's 30 raise that share, so both count:
// 30 of 120. In the third, today's 2 minutes would lower a full share and are left out of it,
// though the minutes shown include them.
test.each([
  [YESTERDAY, [], '0 of 60', 0],
  [YESTERDAY, [mark('b', today, false, 1800)], '30 of 120', 25],
  // An open block doesn't lower the share.
  [YESTERDAY, [mark('b', YESTERDAY, true, 3600), mark('b', today, false, 120)], '62 of 120', 100],
  [YESTERDAY, [mark('b', today, true)], '0 of 60', 0],
  [YESTERDAY, [mark('b', today, true, 7200), mark('b', YESTERDAY, true, 3600)], '180 of 120', 150],
  // Nobody stopped the timer: the app ended it two hours later.
  [
    YESTERDAY,
    [{ ...mark('b', YESTERDAY, true, 10_800), status: 'completed' as const }],
    '60 of 60',
    100,
  ],
  [FIRST_DAY, [], '0 of 0', null],
  [FIRST_DAY, [mark('b', today, false, 120)], '2 of 60', null],
  [FIRST_DAY, [mark('b', today, false, 3600)], '60 of 60', 100],
])('the time of a block made on %s, by %j: %s minutes', (madeOn, logs, minutes, share) => {
  const made = block('06:00-07:00', { _id: 'b', createdAt: madeAt(madeOn) }) as TimeBlock;
  const { actualMins, scheduledMins, timePct } = analyse(
    [made],
    logs,
    days,
    'time',
    at('07:00'),
  ).summary;
  expect([`${actualMins} of ${scheduledMins}`, timePct]).toEqual([minutes, share]);
});

test('beginning another block doesn’t take back what the first one of the day has raised', () => {
  // Within this callback `at` is the index, not the helper for times: block 0 was made yesterday,
  // block 1 today.
  const blocks = ['06:00-07:00', '07:00-08:00'].map((times, at) =>
    block(times, { _id: `${at}`, createdAt: madeAt(at ? today : YESTERDAY) }),
  ) as TimeBlock[];
  const logs = [mark('0', YESTERDAY, false, 1800), mark('0', today, true, 3600)];
  const shareWith = (...more: TimeBlockLog[]) =>
    analyse(blocks, [...logs, ...more], days, 'time', at('07:00')).summary.timePct;
  // Yesterday's 30 minutes and today's 60 make 90 of 120. The second block has used 1 minute of
  // 60, less than that share, so it is left out.
  expect([shareWith(), shareWith(mark('1', today, false, 60))]).toEqual([75, 75]);
});

test('a block is judged from the day on which it was made', () => {
  const made = block('06:00-07:00', { _id: 'b', createdAt: madeAt('2026-03-15') });
  const totalWith = (...dates: string[]) => {
    const logs = dates.map((date) => mark('b', date));
    return analyse([made as TimeBlock], logs, days, 'completion', at('00:30', '2026-03-17')).summary
      .total;
  };
  // The 15th and the 16th; `days` ends there, although it is already half past midnight on the
  // 17th.
  expect(totalWith()).toBe(2);
  // A block that is created after midnight can be ticked for the evening before, when it began.
  expect(totalWith('2026-03-14')).toBe(3);
});
