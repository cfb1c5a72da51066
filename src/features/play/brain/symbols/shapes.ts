/** The SVG paths of a symbol, in a box of 24 by 24. */
export interface Shape {
  /** Filled and outlined. The outline rounds the corners and makes holes smaller. */
  fill?: string;
  line?: string;
}

export const circle = (x: number, y: number, r: number): string => ellipse(x, y, r, r);

export const ellipse = (x: number, y: number, rx: number, ry: number): string =>
  `M${x - rx} ${y}a${rx} ${ry} 0 1 0 ${2 * rx} 0a${rx} ${ry} 0 1 0 ${-2 * rx} 0z`;

export const square = (half: number): string =>
  `M${12 - half} ${12 - half}h${2 * half}v${2 * half}h${-2 * half}z`;

export const diamond = (halfWidth: number, halfHeight: number, x = 12, y = 12): string =>
  `M${x} ${y - halfHeight}L${x + halfWidth} ${y} ${x} ${y + halfHeight} ${x - halfWidth} ${y}z`;

/** A star with five points. The first six of its ten corners make its right half. */
export function star(outer: number, inner: number, corners = 10): string {
  const points = Array.from({ length: corners }, (_, at) => {
    const radius = at % 2 ? inner : outer;
    const angle = (at * Math.PI) / 5;
    const x = 12 + radius * Math.sin(angle);
    const y = 13 - radius * Math.cos(angle);
    return `${x.toFixed(1)} ${y.toFixed(1)}`;
  });
  return `M${points.join('L')}z`;
}
