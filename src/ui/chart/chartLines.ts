export interface Point {
  x: number;
  y: number;
}

/**
 * Percentages by column as the points of lines. A column without one ends a line unless it is
 * bridged; a line may be a lone point.
 */
export function linesOf(
  percents: readonly (number | null)[],
  width: number,
  height: number,
  isBridged = false,
): Point[][] {
  const lines: Point[][] = [[]];
  percents.forEach((percent, column) => {
    if (percent !== null) {
      const share = Math.min(100, Math.max(0, percent)) / 100;
      const x = ((column + 0.5) / percents.length) * width;
      lines.at(-1)!.push({ x, y: height * (1 - share) });
    } else if (!isBridged) lines.push([]);
  });
  return lines.filter((line) => line.length > 0);
}
