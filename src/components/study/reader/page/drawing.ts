/**
 * Creates SVG elements for charts and icons. `icon` looks up a path by name and has `shape` build
 * both the path and the `svg` around it. The namespace is needed because `createElement` would
 * make HTML elements of the same names, which draw nothing.
 */
const SVG = 'http://www.w3.org/2000/svg';

export function shape(
  tag: string,
  attributes: Record<string, string | number>,
  ...children: Node[]
): SVGElement {
  const made = document.createElementNS(SVG, tag);
  for (const [name, value] of Object.entries(attributes)) made.setAttribute(name, String(value));
  made.append(...children);
  return made;
}

/** Lines in a square of 24. */
const ICONS = {
  share: 'M12 15V3M7 8l5-5 5 5M5 12v7a2 2 0 0 0 2 2h10a2 2 0 0 0 2-2v-7',
  bookmark: 'M6 4a1 1 0 0 1 1-1h10a1 1 0 0 1 1 1v17l-6-4.5L6 21z',
  lightning: 'M13 2 4 14h7l-1 8 9-12h-7z',
  book: 'M12 6c-2-1.5-5-2-9-2v14c4 0 7 .5 9 2 2-1.5 5-2 9-2V4c-4 0-7 .5-9 2zv14',
  clipboard: 'M9 4H5v17h14V4h-4M9 2h6v4H9zM8.5 13.5l2.5 2.5 4.500-5',
  right: 'M5 12h14M13 6l6 6-6 6',
  left: 'M19 12H5M11 6l-6 6 6 6',
};
export type IconName = keyof typeof ICONS;

/**
 * Hidden from screen readers, so a button that shows just an icon needs a label of its own.
 */
export function icon(name: IconName): SVGElement {
  const lines = shape('path', { d: ICONS[name] });
  return shape('svg', { class: 'icon', viewBox: '0 0 24 24', 'aria-hidden': 'true' }, lines);
}
