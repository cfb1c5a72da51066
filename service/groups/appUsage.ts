import { signedIn, type Api } from '../http';
import { isCount, isDay, isRecord, readBody } from '../input';
import { refuse } from '../refusal';
import { PLATFORMS, addToUsage, summarizeUsage, type UsageEntry } from '../usage';

const MAX_ENTRIES = 50;

export function addAppUsage(api: Api) {
  api.post('/app-usage/flush', signedIn, async (c) => {
    const { today, entries } = await readBody(c);
    if (!isDay(today)) refuse(400, 'Send today as YYYY-MM-DD.');
    if (!Array.isArray(entries) || entries.length > MAX_ENTRIES || !entries.every(isEntry)) {
      refuse(400, 'These usage entries could not be read.');
    }
    addToUsage(c.var.me.usage, entries);
    return c.json({ success: true, summary: summarizeUsage(c.var.me.usage, today) });
  });
}

const isEntry = (value: unknown): value is UsageEntry =>
  isRecord(value) &&
  typeof value.flushId === 'string' &&
  isDay(value.date) &&
  isCount(value.seconds) &&
  isCount(value.sessions) &&
  PLATFORMS.some((platform) => platform === value.platform);
