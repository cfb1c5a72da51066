import { z } from 'zod';
import { count, day, text } from '../../src/api/shapes/common';
import { dayOf } from '../days';
import { nowOf, signedIn, type Api, type AskedByUser } from '../http';
import { choiceOf, readBody, readQuery } from '../input';
import { PLATFORMS, addToUsage, summarizeUsage } from '../rules/usage';
import { usageHistory } from '../rules/usageHistory';

const MAX_ENTRIES = 50;

const flush = z.object({
  today: day,
  entries: z
    .array(
      z.object({
        flushId: text,
        date: day,
        seconds: count,
        sessions: count,
        platform: z.enum(PLATFORMS),
      }),
    )
    .max(MAX_ENTRIES),
});

const range = z.object({ today: day, from: day, to: day }).partial();

/** The phone's own day: there it may already be tomorrow. */
function rangeOf(c: AskedByUser) {
  const { today = dayOf(nowOf(c), c.var.me.tzOffset), ...rest } = readQuery(c, range);
  return { today, ...rest };
}

export function addAppUsage(api: Api) {
  api.get('/app-usage/summary', signedIn, (c) =>
    c.json({ success: true, ...summarizeUsage(c.var.me.usage, rangeOf(c).today) }),
  );

  api.get('/app-usage/history', signedIn, (c) => {
    const { today, ...asked } = rangeOf(c);
    const granularity = choiceOf(c, 'granularity', ['day', 'week', 'month'], 'day');
    const history = usageHistory(c.var.me.usage, today, granularity, asked);
    return c.json({ success: true, ...history });
  });

  api.post('/app-usage/flush', signedIn, async (c) => {
    const { today, entries } = await readBody(c, flush);
    addToUsage(c.var.me.usage, entries);
    return c.json({ success: true, summary: summarizeUsage(c.var.me.usage, today) });
  });
}
