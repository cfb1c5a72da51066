/** What is left for the plot on a narrow phone. */
const PLOT_WIDTH = 226;
const LETTER_WIDTH = 5;
const GAP = 4;

/** Every so many columns have a label, so that none runs into the next. */
export function labelStep(labels: readonly string[]): number {
  const longest = Math.max(1, ...labels.map(({ length }) => length));
  const most = Math.min(8, Math.floor(PLOT_WIDTH / (longest * LETTER_WIDTH + GAP)));
  return Math.max(1, Math.ceil(labels.length / most));
}
