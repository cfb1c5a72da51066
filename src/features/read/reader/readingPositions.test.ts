/*
 * Checks the expiry, the limit on entries and the empty key of the reading positions, on a fake
 * clock and the real key-value store.
 */
import { kv } from '../../../core/kv';
import {
  clearReadingPosition,
  READING_POSITIONS_KEY,
  readReadingPosition,
  saveReadingPosition,
} from './readingPositions';

const DAY = 24 * 60 * 60 * 1000;
const stored = () => kv.getJSON(READING_POSITIONS_KEY);

beforeEach(() => {
  jest.useFakeTimers({ now: 1_800_000_000_000 });
  kv.delete(READING_POSITIONS_KEY);
});

test('a position expires after 30 days, and one without a time at once', () => {
  saveReadingPosition('a', 60);
  // One millisecond short of the lifetime, the position still counts; the next millisecond ends
  // it, and reading it then also removes it.
  jest.setSystemTime(Date.now() + 30 * DAY - 1);
  expect(readReadingPosition('a')).toBe(60);
  jest.setSystemTime(Date.now() + 1);
  expect(readReadingPosition('a')).toBe(0);
  expect(stored()).toEqual({});
  kv.setJSON(READING_POSITIONS_KEY, { b: { pos: 5 } });
  expect(readReadingPosition('b')).toBe(0);
  expect(stored()).toEqual({});
});

test('the newest 40 are kept, and an invalid stored value is replaced', () => {
  kv.set(READING_POSITIONS_KEY, '{broken');
  // Saves 41 keys for 40 places. As "0" is saved again before "2", the oldest is "1", which drops
  // out.
  for (let at = 0; at <= 40; at++) {
    // The first one is read again after the second.
    if (at === 2) saveReadingPosition('0', 7);
    saveReadingPosition(String(at), at);
    // Gives the entries different times, by which they are sorted.
    jest.advanceTimersByTime(1);
  }
  expect(Object.keys(stored() as object)).toHaveLength(40);
  expect([readReadingPosition('0'), readReadingPosition('1')]).toEqual([7, 0]);
  expect(readReadingPosition('40')).toBe(40);
  clearReadingPosition('40');
  expect(readReadingPosition('40')).toBe(0);
});

test('without a key nothing is kept', () => {
  saveReadingPosition('', 5);
  expect(readReadingPosition('')).toBe(0);
  expect(stored()).toBeNull();
});
