/** What is left for the plot on a narrow phone. */
const PLOT_WIDTH = 226;
const LETTER_WIDTH = 5;
const GAP = 4;

const widthOf = (label: string) => label.length * LETTER_WIDTH;

/** Every so many columns have a label, so that none runs into the next. */
export function labelStep(labels: readonly string[]): number {
  const longest = Math.max(LETTER_WIDTH, ...labels.map(widthOf));
  const most = Math.min(8, Math.floor(PLOT_WIDTH / (longest + GAP)));
  return Math.max(1, Math.ceil(labels.length / most));
}

/** How far a label under the last of so many columns would stand out of the chart. */
export const overhang = (label: string, columns: number): number =>
  Math.max(0, (widthOf(label) + GAP - PLOT_WIDTH / columns) / 2);
