/** What is left for the plot on a narrow phone. */
const PLOT_WIDTH = 226;
const LETTER_WIDTH = 5;
const GAP = 4;

const widthOf = (label: string) => label.length * LETTER_WIDTH;

/** Every so many columns have a label, so that none runs into the next. `scale`: of the letters. */
export function labelStep(labels: readonly string[], scale: number): number {
  const longest = scale * Math.max(LETTER_WIDTH, ...labels.map(widthOf));
  const most = Math.min(8, Math.floor(PLOT_WIDTH / (longest + GAP)));
  return Math.max(1, Math.ceil(labels.length / most));
}

/** For "100%", whose last letter is a wide one. */
const LEAST_MARK = 26;
const DIGIT_WIDTH = 6;

/** The room beside the plot: "64.5h" needs more than "2h". */
export const markWidth = (marks: readonly string[], scale: number): number =>
  scale * Math.max(LEAST_MARK, ...marks.map((mark) => mark.length * DIGIT_WIDTH)) + GAP;

/** How far a label under the last of so many columns would stand out of the chart. */
export const overhang = (label: string, columns: number, scale: number): number =>
  Math.max(0, (scale * widthOf(label) + GAP - PLOT_WIDTH / columns) / 2);
