import type { TimeBlock, TimeBlockLog } from '../api/shapes/organisers';
import { isTimerOver, unlistedRunningBlocks, runningTimers, timedSeconds } from './blockTimer';
import { spansOn } from './timetable';

const MINUTE = 60_000;
/** "3 18:05" is the 3rd of March 2026, 18:05 local time. */
const at = (moment: string): number => {
  const [day, time = ''] = moment.split(' ');
  const [hour, minute] = time.split(':').map(Number);
  return new Date(2026, 2, Number(day), hour, minute).getTime();
};

/** A daily block whose timer was started on the third. */
function timerOf(times: string, since: number, done = 0) {
  const [startTime, endTime] = times.split('-');
  const block = { _id: 'b', startTime, endTime, days: ['tue'], isActive: true } as TimeBlock;
  const log = {
    blockId: 'b',
    date: '2026-03-03',
    status: 'in_progress',
    actualDuration: done * 60,
    lastStartTime: new Date(since).toISOString(),
  } as TimeBlockLog;
  return { block, log };
}

test.each([
  // block, minutes that the phone's clock is ahead, start of the timer, current time; minutes counted, over
  ['18:00-19:00', 0, '3 18:05', '3 18:59', 54, false],
  ['18:00-19:00', 0, '3 18:05', '3 19:00', 55, true],
  ['18:00-19:00', 0, '3 18:05', '3 21:39', 55, true],
  ['18:00-19:00', 0, '3 18:05', '10 05:00', 55, true],
  ['22:00-05:30', 0, '3 22:10', '4 05:29', 439, false],
  ['22:00-05:30', 0, '3 22:10', '4 05:30', 440, true],
  ['22:00-05:30', 0, '4 00:30', '6 00:30', 300, true],
  ['23:00-00:00', 0, '3 23:30', '4 08:00', 30, true],
  ['18:00-19:00', 30, '3 18:05', '3 18:15', 10, false],
  ['18:00-19:00', 30, '3 18:05', '3 19:00', 55, true],
  // By the service's clock the timer began before its block: only the block's length limits it.
  ['18:00-19:00', 30, '3 18:05', '4 08:00', 60, true],
  ['18:00-19:00', -30, '3 18:05', '3 18:15', 10, false],
  // By the service's clock the block is over: a timer started now runs until its end on the phone.
  ['18:00-19:00', -30, '3 18:05', '3 18:30', 25, true],
  ['18:00-19:00', -30, '3 18:35', '3 18:59', 24, false],
  ['18:00-19:00', -30, '3 18:35', '3 19:00', 25, true],
])(
  'a block of %s, on a phone %i minutes ahead, from %s: at %s it has %i minutes, over: %s',
  (times, ahead, started, looked, minutes, isOver) => {
    const onService = (moment: string) => at(moment) - ahead * MINUTE;
    const timer = timerOf(times, onService(started));
    const now = onService(looked);
    expect(timedSeconds(timer.log, timer.block, now)).toBe(minutes * 60);
    expect(isTimerOver(timer, at(looked), now)).toBe(isOver);
  },
);

test.each([
  ['shortened', '18:00-18:20', '3 18:20', 15, true],
  ['shortened to an end before its start', '18:00-18:04', '3 18:10', 4, true],
  ['moved to the morning', '08:00-09:00', '3 18:10', 5, true],
  ['moved to the night', '21:00-22:00', '3 18:10', 5, false],
  ['moved to the night, and left alone', '21:00-22:00', '4 09:00', 60, true],
])('a block that is %s while its timer runs', (_, times, looked, minutes, isOver) => {
  const timer = timerOf(times, at('3 18:05'));
  const now = at(looked);
  expect(timedSeconds(timer.log, timer.block, now)).toBe(minutes * 60);
  expect(isTimerOver(timer, now, now)).toBe(isOver);
});

test('what is timed today stays in the list, whatever its weekdays are by now', () => {
  const { block, log } = timerOf('18:00-19:00', at('3 18:05'));
  const timers = (days: TimeBlock['days']) => runningTimers([{ ...block, days }], [log]);
  const addedOn = (day: string, days: TimeBlock['days']) =>
    unlistedRunningBlocks(timers(days), spansOn([{ ...block, days }], 'tue'), day).map(
      ({ start }) => start,
    );
  expect(addedOn('2026-03-03', ['tue'])).toEqual([]);
  expect(addedOn('2026-03-03', ['fri'])).toEqual([1080]);
  expect(addedOn('2026-03-05', ['fri'])).toEqual([]);
});
