import { joinPoints } from './joinPoints';

interface Point {
  x: number;
  y: number;
}

/** The points of the lines for one percentage per column. A column without one ends the line, unless bridged. */
export function linesOf(
  percents: readonly (number | null)[],
  width: number,
  height: number,
  isBridged = false,
): Point[][] {
  const points = percents.map((percent, column) => {
    if (percent === null) return null;
    const share = Math.min(100, Math.max(0, percent)) / 100;
    return { x: ((column + 0.5) / percents.length) * width, y: height * (1 - share) };
  });
  return joinPoints(isBridged ? points.filter((point) => point !== null) : points);
}
