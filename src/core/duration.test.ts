/*
 * Puts each duration through four formats at once, so that a row shows where they part.
 */
import { durationText, formatClock, minutesClock, paddedClock } from './duration';

// At 3600 only minutesClock keeps counting minutes, and only paddedClock writes two digits for the
// hour.
it.each([
  [59.9, '0:59', '00:59', '00:59', '59s'],
  [245, '4:05', '04:05', '04:05', '4m 5s'],
  [3600, '60:00', '1:00:00', '01:00:00', '1h 0m 0s'],
  [36_000, '600:00', '10:00:00', '10:00:00', '10h 0m 0s'],
  [-3, '0:00', '00:00', '00:00', '0s'],
])('writes %s seconds', (seconds, minutes, clock, padded, words) => {
  const texts = [minutesClock, formatClock, paddedClock, durationText].map((write) =>
    write(seconds),
  );
  expect(texts).toEqual([minutes, clock, padded, words]);
});
