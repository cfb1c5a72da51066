/** Splits the columns' points into lines. A column without a point ends a line, which may be a single point. */
export function joinPoints<Joined>(points: readonly (Joined | null)[]): Joined[][] {
  let line: Joined[] = [];
  const lines = [line];
  for (const point of points) {
    if (point !== null) line.push(point);
    else lines.push((line = []));
  }
  return lines.filter(({ length }) => length > 0);
}
