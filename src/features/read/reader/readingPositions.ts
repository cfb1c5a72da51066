/*
 * Remembers how far each material was read, as one stored record of positions by key. Expired
 * entries are removed when they are read, and saving drops the oldest ones beyond the limit.
 */
import { DAY_MS } from '../../../core/dates';
import { kv, tryStore } from '../../../core/kv';

export const READING_POSITIONS_KEY = 'pl-reading-positions-v1';
const LIFETIME_MS = 30 * DAY_MS;
const MAX_ENTRIES = 40;

interface ReadingPositionEntry {
  /** In percent of the page. */
  pos: number;
  savedAt: number;
}

type Positions = Record<string, ReadingPositionEntry>;

const load = (): Positions => tryStore(() => kv.getRecordMap(READING_POSITIONS_KEY)) ?? {};
const store = (positions: Positions) => kv.setJSON(READING_POSITIONS_KEY, positions);

/** The position at which a material was left in the last 30 days, or 0. */
export function readReadingPosition(key: string): number {
  const { [key]: entry, ...others } = load();
  if (!key || !entry) return 0;
  // Without `savedAt` the age is NaN, and as no comparison with NaN holds, the entry counts as
  // expired.
  if (Date.now() - Number(entry.savedAt) < LIFETIME_MS) return Number(entry.pos) || 0;
  store(others);
  return 0;
}

export function saveReadingPosition(key: string, pos: number): void {
  if (!key) return;
  const { [key]: _before, ...others } = load();
  // Leaves one place for the key being saved: 39 others and this one make 40.
  const newest = Object.entries(others)
    .sort(([, one], [, other]) => (Number(other.savedAt) || 0) - (Number(one.savedAt) || 0))
    .slice(0, MAX_ENTRIES - 1);
  store({ ...Object.fromEntries(newest), [key]: { pos: Number(pos) || 0, savedAt: Date.now() } });
}

export function clearReadingPosition(key: string): void {
  const { [key]: entry, ...others } = load();
  if (entry) store(others);
}
