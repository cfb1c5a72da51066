/*
 * Checks by counting that a sample favours neither an item nor a place.
 */
import { randomSample } from './drillQuestions';

test('every item is drawn equally often', () => {
  const times = new Map<string, number>();
  for (let draw = 0; draw < 6000; draw++) {
    const order = randomSample(['a', 'b', 'c'], 2).join('');
    times.set(order, (times.get(order) ?? 0) + 1);
  }
  // Two of three items in order make 3 × 2 = 6 results, so 6000 draws give each about 1000 times,
  // with a standard deviation near 29.
  expect(times.size).toBe(6);
  for (const count of times.values()) expect(Math.abs(count - 1000)).toBeLessThan(200);
});
