import { blockDay, newTimeBlock, timerAction } from '../../src/api/shapes/organisers';
import type { BlockDay, TimeBlockLog } from '../../src/api/shapes/organisers';
import { timerEnd } from '../../src/organisers/blockTimer';
import { lengthOf, timeToMinutes } from '../../src/organisers/timetable';
import { MINUTE_MS, startOf } from '../days';
import { momentOf, nowOf, signedIn, type Api } from '../http';
import { newId } from '../ids';
import { dayFilter, readBody } from '../input';
import { findItem, withoutItem } from '../items';
import { refuse } from '../refusal';
import { secondsSince } from '../rules/focus';
import type { User } from '../state';

export function addTimetable(api: Api) {
  api.get('/timetable', signedIn, (c) => c.json(c.var.me.timeBlocks));

  api.post('/timetable', signedIn, async (c) => {
    const asked = await readBody(c, newTimeBlock);
    const block = { _id: newId(), ...asked, isActive: true, createdAt: momentOf(c) };
    c.var.me.timeBlocks.push(block);
    return c.json(block);
  });

  api.get('/timetable/logs', signedIn, (c) => c.json(c.var.me.timeBlockLogs.filter(dayFilter(c))));

  api.post('/timetable/logs/toggle', signedIn, async (c) => {
    const log = logOf(c.var.me, await readBody(c, blockDay));
    log.isCompleted = !log.isCompleted;
    return c.json({ success: true });
  });

  api.post('/timetable/logs/timer', signedIn, async (c) => {
    const { action, ...asked } = await readBody(c, timerAction);
    if (action === 'start') {
      const log = logOf(c.var.me, asked);
      log.lastStartTime ??= momentOf(c);
      log.status = 'in_progress';
    } else {
      const log = findLog(c.var.me, asked);
      if (!log || log.status === 'not_started') refuse(400, 'Start the timer first.');
      if (log.lastStartTime) {
        const end = Math.min(nowOf(c), endOfTimer(log, c.var.me));
        log.actualDuration += secondsSince(log.lastStartTime, end);
      }
      log.lastStartTime = null;
      log.status = action === 'pause' ? 'paused' : 'completed';
    }
    return c.json({ success: true });
  });

  api.put('/timetable/:id', signedIn, async (c) => {
    const change = await readBody(c, newTimeBlock);
    return c.json(Object.assign(findItem(c.var.me.timeBlocks, c.req.param('id')), change));
  });

  api.delete('/timetable/:id', signedIn, (c) => {
    const { me } = c.var;
    const id = c.req.param('id');
    me.timeBlocks = withoutItem(me.timeBlocks, id);
    me.timeBlockLogs = me.timeBlockLogs.filter(({ blockId }) => blockId !== id);
    return c.json({ success: true });
  });
}

/** It ends with its block, however late the phone says so. */
function endOfTimer(log: TimeBlockLog, { timeBlocks, tzOffset }: User): number {
  const block = findItem(timeBlocks, log.blockId);
  const minutes = timeToMinutes(block.startTime) + lengthOf(block);
  return timerEnd(log, block, startOf(log.date, tzOffset) + minutes * MINUTE_MS);
}

const findLog = ({ timeBlockLogs }: User, { blockId, date }: BlockDay) =>
  timeBlockLogs.find((log) => log.blockId === blockId && log.date === date);

/** The log of a block on a day, made when it is first needed. */
function logOf(user: User, { blockId, date }: BlockDay): TimeBlockLog {
  findItem(user.timeBlocks, blockId);
  const known = findLog(user, { blockId, date });
  if (known) return known;
  const log: TimeBlockLog = {
    blockId,
    date,
    isCompleted: false,
    status: 'not_started',
    actualDuration: 0,
    lastStartTime: null,
  };
  user.timeBlockLogs.push(log);
  return log;
}
