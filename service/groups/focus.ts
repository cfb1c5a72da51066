import {
  focusDay as dayAsked,
  focusTime,
  newFocusCountdown,
} from '../../src/api/shapes/organisers';
import { dayOf } from '../days';
import { nowOf, signedIn, type Api } from '../http';
import { newId } from '../ids';
import { dayFilter, readBody } from '../input';
import { findItem, withoutItem } from '../items';
import { focusDay, goOnInto, reset, setTime, start, stop } from '../rules/focus';

export function addFocus(api: Api) {
  api.get('/focus', signedIn, (c) => {
    goOnInto(dayOf(nowOf(c), c.var.me.tzOffset), c.var.me, nowOf(c));
    const logs = c.var.me.focusLogs
      .filter(dayFilter(c))
      .sort((a, b) => a.date.localeCompare(b.date))
      .map(({ stoppedAt: _, ...log }) => log);
    return c.json({ success: true, logs });
  });

  for (const [action, change] of [
    ['start', start],
    ['stop', stop],
    ['reset', reset],
  ] as const) {
    api.post(`/focus/${action}`, signedIn, async (c) => {
      const { date } = await readBody(c, dayAsked);
      goOnInto(date, c.var.me, nowOf(c));
      change(focusDay(c.var.me, date), nowOf(c));
      return c.json({ success: true });
    });
  }

  // The timer runs by its start alone; the phone only says that it is still there.
  api.post('/focus/heartbeat', signedIn, async (c) => {
    await readBody(c, dayAsked);
    return c.json({ success: true });
  });

  api.post('/focus/set', signedIn, async (c) => {
    const { date, seconds } = await readBody(c, focusTime);
    goOnInto(date, c.var.me, nowOf(c));
    setTime(focusDay(c.var.me, date), seconds, nowOf(c));
    return c.json({ success: true });
  });

  api.get('/focus/countdowns', signedIn, (c) =>
    c.json({ success: true, countdowns: c.var.me.focusCountdowns }),
  );

  api.post('/focus/countdowns', signedIn, async (c) => {
    c.var.me.focusCountdowns.push({ _id: newId(), ...(await readBody(c, newFocusCountdown)) });
    return c.json({ success: true });
  });

  api.put('/focus/countdowns/:id', signedIn, async (c) => {
    const change = await readBody(c, newFocusCountdown);
    Object.assign(findItem(c.var.me.focusCountdowns, c.req.param('id')), change);
    return c.json({ success: true });
  });

  api.delete('/focus/countdowns/:id', signedIn, (c) => {
    c.var.me.focusCountdowns = withoutItem(c.var.me.focusCountdowns, c.req.param('id'));
    return c.json({ success: true });
  });
}
