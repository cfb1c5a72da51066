/** The plot's width on a narrow phone. */
const PLOT_WIDTH = 226;
const LETTER_WIDTH = 5;
const GAP = 4;

const widthOf = (label: string) => label.length * LETTER_WIDTH;

/** 3 means that every third column gets its label, so that none overlap. `scale` is that of the text size. */
export function labelStep(labels: readonly string[], scale: number): number {
  const longest = scale * Math.max(LETTER_WIDTH, ...labels.map(widthOf));
  const most = Math.min(8, Math.floor(PLOT_WIDTH / (longest + GAP)));
  return Math.max(1, Math.ceil(labels.length / most));
}

/** The width of "100%", whose last character is a wide one. */
const LEAST_MARK = 26;
const DIGIT_WIDTH = 6;

/** The width of the longest mark beside the plot: "64.5h" needs more than "2h". */
export const markWidth = (marks: readonly string[], scale: number): number =>
  scale * Math.max(LEAST_MARK, ...marks.map((mark) => mark.length * DIGIT_WIDTH)) + GAP;

/** How far the label under the last column would stick out of the chart. */
export const overhang = (label: string, columns: number, scale: number): number =>
  Math.max(0, (scale * widthOf(label) + GAP - PLOT_WIDTH / columns) / 2);
