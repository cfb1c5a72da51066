const WORDS_PER_MINUTE = 130;
const RATES = [0.8, 0.9, 1, 1.1, 1.2, 1.3, 1.4, 1.5];

/** The next faster rate; after the fastest one, the slowest. */
export const nextRate = (rate: number): number =>
  RATES[(RATES.indexOf(rate) + 1) % RATES.length] as number;

/** The number of words before each chunk, followed by the total. */
export function countWords(chunks: string[]): number[] {
  const before = [0];
  let words = 0;
  for (const chunk of chunks) {
    words += chunk.split(/\s+/).filter(Boolean).length;
    before.push(words);
  }
  return before;
}

interface Position {
  index: number;
  rate: number;
  /** For how long the chunk has been read. */
  seconds: number;
}

/** Estimates durations in seconds, and the progress in percent. */
export function estimateTimes(wordsBefore: number[], { index, rate, seconds }: Position) {
  const all = wordsBefore.at(-1) ?? 0;
  const timeOf = (words: number) => (words / (WORDS_PER_MINUTE * rate)) * 60;
  const total = timeOf(all);
  const before = timeOf(wordsBefore[index] ?? all);
  const chunk = timeOf(wordsBefore[index + 1] ?? all) - before;
  const elapsed = before + Math.min(seconds, chunk);
  return { total, chunk, elapsed, percent: total && Math.min(100, (elapsed / total) * 100) };
}

/** The chunk at a position on the seek bar, from 0 to 1. */
export const chunkAt = (fraction: number, total: number): number =>
  Math.round(Math.min(1, Math.max(0, fraction)) * (total - 1));

/** The chunk at which a percentage of the narration begins. */
export const chunkAtPercent = (percent: number, total: number): number =>
  Math.min(total - 1, Math.floor((percent / 100) * total));

/** Whether a percentage is marked as the current position: with few chunks, the tolerance is larger. */
export const isAtPercent = (percent: number, index: number, total: number): boolean =>
  Math.abs(Math.round(((index + 1) / total) * 100) - percent) < 50 / total + 1;
