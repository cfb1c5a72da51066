import type { TimeBlock, TodoItem } from '../../../api/shapes/organisers';
import { dueTodos } from './dueTodos';
import { currentStreakOf } from '../../../organisers/habits';
import {
  blocksOn,
  dayOfSpan,
  formatTime12,
  isRunningAt,
  listedAt,
  logsOn,
  spansOn,
  timeToMinutes,
} from '../../../organisers/timetable';

const today = '2026-12-24';

const block = (startTime: string, endTime = '', more: Partial<TimeBlock> = {}) =>
  ({ _id: startTime, startTime, endTime, days: ['thu'], isActive: true, ...more }) as TimeBlock;

test.each([
  ['08:59', '09:00-10:00', '24 ahead'],
  ['09:00', '09:00-10:00', '24 running'],
  ['10:00', '09:00-10:00', '24 over'],
  // The block lasts into the next day, whose list shows it until noon.
  ['23:00', '22:30-06:00', '24 running'],
  ['23:59', '23:00-00:00', '24 running'],
  ['00:00', '23:00-00:00', '24 ahead'],
  ['00:10', '22:30-06:00', '23 running, 24 ahead'],
  ['11:59', '22:30-06:00', '23 over, 24 ahead'],
  ['12:00', '22:30-06:00', '24 ahead'],
  ['12:00', '22:30-13:00', '23 running, 24 ahead'],
  // Only created after midnight, it can't have been missed.
  ['05:59', '22:30-06:00', '23 running, 24 ahead', `${today}T00:10`],
  ['06:00', '22:30-06:00', '24 ahead', `${today}T00:10`],
])('at %s, the list has of a daily block of %s: %s', (time, times, expected, createdAt = '') => {
  const [start, end] = times.split('-');
  const minute = timeToMinutes(time);
  const daily = block(start!, end, { days: ['wed', 'thu'], createdAt });
  const rows = listedAt(minute, spansOn([daily], 'thu'), today).map((span) => {
    const state = isRunningAt(minute, span) ? 'running' : minute < span.start ? 'ahead' : 'over';
    return `${dayOfSpan(span, today).slice(8)} ${state}`;
  });
  expect(rows.join(', ')).toBe(expected);
});

test("a day's blocks stand in the order of their hours, with the marks of that day", () => {
  const blocks = [
    block('13:05'),
    block('9:5'),
    block('00:30'),
    block('07:00', '', { days: ['fri'] }),
    block('08:00', '', { isActive: false }),
  ];
  const times = blocksOn(blocks, 'thu').map(({ startTime }) => formatTime12(startTime));
  expect(times).toEqual(['12:30 AM', '9:05 AM', '1:05 PM']);

  const log = { status: 'not_started', actualDuration: 0, lastStartTime: null } as const;
  const marks = logsOn(
    [
      { ...log, blockId: 'a', date: today, isCompleted: false },
      { ...log, blockId: 'a', date: today, isCompleted: true },
      { ...log, blockId: 'b', date: '2026-12-23', isCompleted: true },
    ],
    today,
  );
  expect([...marks.values()]).toMatchObject([{ blockId: 'a', isCompleted: true }]);
});

test('the longest overdue comes first, then what matters most', () => {
  const todo = (dueDate: string | null, priority = 'low', isCompleted = false) =>
    ({ dueDate, priority, isCompleted }) as TodoItem;
  const due = dueTodos(
    [
      todo(today),
      todo('2026-12-25', 'high'),
      todo(null, 'high'),
      todo(today, 'high'),
      todo(today, 'unheard of'),
      todo('2026-12-22', 'high', true),
      todo('2026-12-23T20:00:00.000Z'),
    ],
    today,
  );
  expect(due.map(({ dueDate, priority }) => `${dueDate?.slice(8, 10)} ${priority}`)).toEqual([
    '23 low',
    '24 high',
    '24 unheard of',
    '24 low',
  ]);
});

test.each([
  [[], 0],
  [['2026-12-21', '2026-12-22'], 0],
  [['2026-12-21', '2026-12-22', '2026-12-23'], 3],
  [['2026-12-24', '2026-12-22', '2026-12-23', '2026-12-23', ''], 3],
  [['2026-12-20', '2026-12-23', '2026-12-24'], 2],
])('ticked on %j: a streak of %i', (days, streak) => {
  expect(currentStreakOf({ completedDates: days }, today)).toBe(streak);
});
