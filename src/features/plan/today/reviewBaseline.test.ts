import { renderHook } from '@testing-library/react-native';
import { kv, storage } from '../../../core/kv';
import { useReviewBaseline } from './reviewBaseline';

const KEY = 'pl-today-review-baseline';
const baselineOf = (pending: number | null, today: string) =>
  renderHook(() => useReviewBaseline(pending, today)).result.current;

test('a day’s baseline is the most that was pending on it', () => {
  storage.clearAll();
  expect(baselineOf(null, '2026-12-24')).toBeNull();
  expect(baselineOf(12, '2026-12-24')).toBe(12);
  expect(baselineOf(4, '2026-12-24')).toBe(12);
  // Until all has been counted again, that of the day stays.
  expect(baselineOf(null, '2026-12-24')).toBe(12);
  expect(baselineOf(14, '2026-12-24')).toBe(14);
  expect(baselineOf(null, '2026-12-25')).toBeNull();
  expect(baselineOf(6, '2026-12-25')).toBe(6);
  expect(kv.getJSON(KEY)).toEqual({ date: '2026-12-25', baseline: 6 });
  kv.setJSON(KEY, { date: '2026-12-25', baseline: 'many' });
  expect(baselineOf(3, '2026-12-25')).toBe(3);
});
