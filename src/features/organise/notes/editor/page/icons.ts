/** Lines in a box of 24 by 24. */
const PATHS = {
  bold: 'M7 5h6a3.5 3.5 0 0 1 0 7H7zM7 12h7a3.5 3.5 0 0 1 0 7H7z',
  italic: 'M10 5h8M6 19h8M14.5 5l-5 14',
  underline: 'M7 4v7a5 5 0 0 0 10 0V4M5 20h14',
  strike:
    'M4 12h16M16.5 7.5C16 5.5 14.5 4.5 12 4.5c-4 0-5.5 3.5-3.5 5.5M7.5 16c.5 2.3 2 3.5 4.5 3.5 4 0 5.7-3 4.2-5.5',
  bullets: 'M9 6h11M9 12h11M9 18h11M4 6h.1M4 12h.1M4 18h.1',
  numbers: 'M11 6h9M11 12h9M11 18h9M4 4.5h1.5V9M4 9h3M4 14.5q3-1.5 3 .7 0 1-3 3.3h3',
  indent: 'M4 5h16M11 10h9M11 14h9M4 19h16M4 9.5 7 12l-3 2.5',
  outdent: 'M4 5h16M11 10h9M11 14h9M4 19h16M7 9.5 4 12l3 2.5',
  undo: 'M9 5 4.5 9.5 9 14M5 9.5h9a5 5 0 0 1 0 10h-4',
  redo: 'M15 5l4.5 4.5L15 14M19 9.5h-9a5 5 0 0 0 0 10h4',
  quote: 'M10 12H6V7h4v5c0 3-1 4.5-3.5 5M19 12h-4V7h4v5c0 3-1 4.5-3.5 5',
  code: 'M8 6l-6 6 6 6M16 6l6 6-6 6',
  rule: 'M4 12h16',
  superscript: 'M4 8l8 11M12 8 4 19M16 4.5q3.5-2 3.5.5 0 1-3.5 4h4',
  subscript: 'M4 4l8 11M12 4 4 15M16 15.5q3.5-2 3.5.5 0 1-3.5 4h4',
  link: 'M10 14a4 4 0 0 0 5.7 0l3.5-3.5a4 4 0 0 0-5.7-5.7L12 6.3M14 10a4 4 0 0 0-5.7 0l-3.5 3.5a4 4 0 0 0 5.7 5.7L12 17.7',
  unlink:
    'M15.7 14l3.5-3.5a4 4 0 0 0-5.7-5.7L12 6.3M8.3 10l-3.5 3.5a4 4 0 0 0 5.7 5.7L12 17.7M4 4l16 16',
  left: 'M4 6h16M4 12h10M4 18h13',
  center: 'M4 6h16M7 12h10M5.5 18h13',
  right: 'M4 6h16M10 12h10M7 18h13',
  justify: 'M4 6h16M4 12h16M4 18h16',
  before: 'M15 18l-6-6 6-6',
  after: 'M9 18l6-6-6-6',
  clear: 'M6 5h13M12.5 5 10 19M8 19h4M4 3l16 18',
};
export type IconName = keyof typeof PATHS;

const SVG = 'http://www.w3.org/2000/svg';

export function icon(name: IconName): SVGElement {
  const drawing = document.createElementNS(SVG, 'svg');
  const path = document.createElementNS(SVG, 'path');
  drawing.setAttribute('viewBox', '0 0 24 24');
  path.setAttribute('d', PATHS[name]);
  drawing.append(path);
  return drawing;
}
