/*
 * Counts how often each order of three entries is drawn.
 */
import { shuffleArray } from './shuffleArray';

test('every order is equally frequent', () => {
  const times = new Map<string, number>();
  for (let draw = 0; draw < 6000; draw++) {
    const order = shuffleArray(['a', 'b', 'c']).join('');
    times.set(order, (times.get(order) ?? 0) + 1);
  }
  expect(times.size).toBe(6);
  // Six orders share 6000 draws, so about 1000 fall to each.
  for (const count of times.values()) expect(Math.abs(count - 1000)).toBeLessThan(200);
});
