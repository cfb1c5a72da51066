import { act, renderHook } from '@testing-library/react-native';
import { formatCountdown, useServerCountdown } from './useServerCountdown';

const SECOND = 1000;
const DAY = 86_400 * SECOND;
/** The service's clock, and the phone's at the same moment. */
const SERVER = Date.parse('2026-12-27T05:00:00Z');
const PHONE = SERVER + 300 * SECOND;

const at = (ms: number) => new Date(SERVER + ms).toISOString();
const open = (release: number, answeredAt = PHONE) =>
  renderHook(() => useServerCountdown(at(release), at(0), answeredAt)).result;

beforeEach(() => {
  jest.useFakeTimers({ now: PHONE });
});
afterEach(() => jest.useRealTimers());

test.each([
  [-1, '00:00:00'],
  [5 * 3600 * SECOND + 429 * SECOND, '05:07:09'],
  [DAY - 1, '23:59:59'],
  [DAY, '1d 00h 00m'],
])('%d ms are shown as %s', (ms, text) => expect(formatCountdown(ms)).toBe(text));

test('a phone whose clock is wrong counts down to the release, and says when it is over', () => {
  const countdown = open(70 * SECOND);
  expect(countdown.current.label).toBe('00:01:10');
  act(() => jest.advanceTimersByTime(70 * SECOND));
  expect(countdown.current).toMatchObject({ label: '00:00:00', expired: false });
  act(() => jest.advanceTimersByTime(SECOND));
  expect(countdown.current.expired).toBe(true);
});

test('an answer that the phone has kept for a day is a day old', () => {
  expect(open(3 * DAY, PHONE - DAY).current.label).toBe('2d 00h 00m');
});

test('a clock that was set back since the answer adds no time', () => {
  expect(open(DAY, PHONE + 30 * DAY).current.label).toBe('1d 00h 00m');
});

test('without a release there is nothing to count', () => {
  const { result } = renderHook(() => useServerCountdown(undefined, undefined, 0));
  expect(result.current).toMatchObject({ label: '—', remainingMs: 0, expired: false });
});
