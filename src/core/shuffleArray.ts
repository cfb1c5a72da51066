/** A copy in random order. `random` gives numbers from 0 to less than 1. */
export function shuffleArray<Entry>(list: readonly Entry[], random = Math.random): Entry[] {
  const shuffled = [...list];
  for (let last = shuffled.length - 1; last > 0; last--) {
    const other = Math.floor(random() * (last + 1));
    [shuffled[last], shuffled[other]] = [shuffled[other]!, shuffled[last]!];
  }
  return shuffled;
}
