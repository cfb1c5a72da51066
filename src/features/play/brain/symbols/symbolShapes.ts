import { circle, diamond, ellipse, square, star, type Shape } from './shapes';

interface SymbolShape extends Shape {
  /** What a screen reader says. */
  name: string;
}

const dots = (...centres: [x: number, y: number][]): string =>
  centres.map(([x, y]) => circle(x, y, 0.6)).join('');

const DIAMOND = diamond(10, 10);
const RING = circle(12, 12, 10);
const SQUARE = square(9);
const SQUARE_CORNERS = dots([3, 3], [21, 3], [3, 21], [21, 21]);
const TRIANGLE = 'M12 3l10 17H2z';
const TRIANGLE_CORNERS = dots([12, 2.5], [2, 20.5], [22, 20.5]);
const STAR = star(11, 5.5);
const SPARK = 'M12 1.5q2 8.5 10.5 10.5-8.5 2-10.5 10.5-2-8.5-10.5-10.5 8.5-2 10.5-10.5z';
const HEART = 'M12 21C5 15.5 2 12 2 8a5.3 5.3 0 0 1 10-2.4A5.3 5.3 0 0 1 22 8c0 4-3 7.5-10 13z';
const SUIT_DIAMOND = 'M12 2q3 5.5 7.5 10-4.5 4.5-7.5 10-3-5.5-7.5-10 4.5-4.5 7.5-10z';
const SPADE =
  'M12 2C10 6 3 9.3 3 14a4.3 4.3 0 0 0 7.6 2.8L9 22h6l-1.6-5.2A4.3 4.3 0 0 0 21 14c0-4.7-7-8-9-12z';
const CLUB = 'M10.6 15.6a4.6 4.6 0 1 1-2.9-7.5 4.6 4.6 0 1 1 8.6 0 4.6 4.6 0 1 1-2.9 7.5L15 22H9z';

/**
 * The symbols of the games, since no phone's fonts have all of them. Where two differ only in size, the
 * smaller one stands between dots: a prompt shows it alone, and larger than the cells do.
 */
export const SYMBOL_SHAPES: Record<string, SymbolShape | undefined> = {
  '◆': { name: 'black diamond', fill: DIAMOND },
  '◇': { name: 'white diamond', line: DIAMOND },
  '◈': { name: 'diamond in a diamond', line: DIAMOND, fill: diamond(3.5, 3.5) },
  '◊': { name: 'white lozenge', line: diamond(5.5, 10) },
  '❖': {
    name: 'four diamonds',
    fill: [
      diamond(3, 3, 12, 5.5),
      diamond(3, 3, 18.5),
      diamond(3, 3, 12, 18.5),
      diamond(3, 3, 5.5),
    ].join(''),
  },
  '⬧': { name: 'small black lozenge', fill: diamond(3.5, 6.5) },
  '⯁': { name: 'black diamond with a hole', fill: DIAMOND + circle(12, 12, 5) },
  '⬨': { name: 'lying white lozenge', line: diamond(10, 5.5) },

  '●': { name: 'black circle', fill: circle(12, 12, 9) },
  '○': { name: 'white circle', line: RING },
  '◍': { name: 'striped circle', line: `${RING}M12 2v20M7 4v16M17 4v16` },
  '◉': { name: 'circle with a large dot', line: RING, fill: circle(12, 12, 5.5) },
  '⬤': { name: 'ball with a light spot', fill: circle(12, 12, 10) + circle(8.5, 8.5, 3.6) },
  '⭕': { name: 'thick ring', fill: circle(12, 12, 10) + circle(12, 12, 6) },
  '◎': { name: 'ring in a ring', line: RING + circle(12, 12, 4.5) },
  '⊙': { name: 'circle with a small dot', line: RING, fill: circle(12, 12, 2.2) },

  '■': { name: 'black square', fill: SQUARE },
  '□': { name: 'white square', line: SQUARE },
  '▣': { name: 'square in a square', line: SQUARE, fill: square(3) },
  '▪': { name: 'small black square', fill: square(3.5) + SQUARE_CORNERS },
  '▫': { name: 'small white square', line: square(4.5), fill: SQUARE_CORNERS },
  '◼': { name: 'black square, cut in two', fill: 'M5 5h10.3L5 15.3zM19 19H8.7L19 8.7z' },
  '◻': { name: 'white square with a slash', line: `${square(7)}M5 19L19 5` },
  '▩': {
    name: 'chequered square',
    line: `${SQUARE}M3 12l9-9M3 21L21 3M12 21l9-9M12 3l9 9M3 3l18 18M3 12l9 9`,
  },

  '▲': { name: 'black triangle', fill: TRIANGLE },
  '△': { name: 'white triangle', line: TRIANGLE },
  '▴': { name: 'small black triangle', fill: `M12 9l4.5 7.5h-9z${TRIANGLE_CORNERS}` },
  '▵': { name: 'small white triangle', line: 'M12 7.5l6 10H6z', fill: TRIANGLE_CORNERS },
  '⏶': { name: 'flat black triangle', fill: 'M12 8l10 8.5H2z' },
  '⯅': { name: 'black triangle, cut in two', fill: 'M12 3l4 6.8H8zM4.6 15.5h14.8L22 20H2z' },
  '◮': { name: 'triangle, right half black', line: TRIANGLE, fill: 'M12 3l10 17H12z' },
  '⧨': {
    name: 'triangle pointing down, left half black',
    line: 'M12 21L2 4h20z',
    fill: 'M12 21L2 4h10z',
  },

  '★': { name: 'black star', fill: STAR },
  '☆': { name: 'white star', line: STAR },
  '✦': { name: 'black star of four points', fill: SPARK },
  '✧': { name: 'white star of four points', line: SPARK },
  '✩': { name: 'star, right half black', line: STAR, fill: star(11, 5.5, 6) },
  '✪': { name: 'white star in a black circle', fill: circle(12, 12, 10.5) + star(10, 5) },
  '⭐': {
    name: 'shining star',
    fill: star(8.5, 3.5) + dots([18, 5], [21.5, 16], [12, 22.5], [2.5, 16], [6, 5]),
  },
  '✫': { name: 'black star with a hole', fill: STAR + circle(12, 13, 4.7) },

  '♦': { name: 'diamonds', fill: SUIT_DIAMOND },
  '♢': { name: 'white diamonds', line: SUIT_DIAMOND },
  '♤': { name: 'white spade', line: SPADE },
  '♠': { name: 'spade', fill: SPADE },
  '♣': { name: 'club', fill: CLUB },
  '♧': { name: 'white club', line: CLUB },
  '♥': { name: 'heart', fill: HEART },
  '♡': { name: 'white heart', line: HEART },

  '☀': {
    name: 'sun',
    fill: circle(12, 12, 4),
    line: 'M12 1.5v2M12 20.5v2M1.5 12h2M20.5 12h2M4.6 4.6L6 6M18 18l1.4 1.4M4.6 19.4L6 18M18 6l1.4-1.4',
  },
  '☂': {
    name: 'umbrella',
    fill: 'M2 12.5a10 9.5 0 0 1 20 0q-3.3-2.5-6.7 0-3.3-2.5-6.6 0-3.4-2.5-6.7 0z',
    line: 'M12 1.5V20a2.5 2.5 0 0 1-5 0',
  },
  '✿': {
    name: 'flower',
    fill: `M7.8 6.2A4.3 4.3 0 0 1 16.2 6.2 4.3 4.3 0 0 1 18.8 14.2 4.3 4.3 0 0 1 12 19.2 4.3 4.3 0 0 1 5.2 14.2 4.3 4.3 0 0 1 7.8 6.2z${circle(12, 12, 3.8)}`,
  },
  '☘': {
    name: 'clover leaf',
    line: 'M12 12.5C8 9.5 7.5 8 7.5 5.8a2.5 2.5 0 0 1 4.5-1.2 2.5 2.5 0 0 1 4.5 1.2C16.5 8 16 9.5 12 12.5zC9 16.5 7.5 17 5.3 17a2.5 2.5 0 0 1-1.2-4.5 2.5 2.5 0 0 1 1.2-4.5C7.5 8 9 8.5 12 12.5zc3 4 4.5 4.5 6.7 4.5a2.5 2.5 0 0 0 1.2-4.5 2.5 2.5 0 0 0-1.2-4.5c-2.2 0-3.7.5-6.7 4.5zc0 4 1 7 3.5 9.5',
  },
  '⚑': { name: 'flag', fill: 'M5 3h16l-4 5 4 5H5z', line: 'M5 2v20.5' },
  '⌘': {
    name: 'looped square',
    line: 'M9 9h6v6H9zH5.5A3.5 3.5 0 1 1 9 5.5zM15 9h3.5A3.5 3.5 0 1 0 15 5.5zM9 15H5.5A3.5 3.5 0 1 0 9 18.5zM15 15h3.5a3.5 3.5 0 1 1-3.5 3.5z',
  },
  '♫': {
    name: 'notes',
    fill: `${ellipse(5.5, 19, 2.8, 2)}${ellipse(18, 17, 2.8, 2)}M8.3 5l12.5-2.5v3L8.3 8z`,
    line: 'M8.3 19V5M20.8 17V3',
  },
  '✈': {
    name: 'plane',
    fill: 'M22 12c0-1-1.5-1.5-3-1.5h-4.5L9.5 2.5H8l2 8H5.5L3.5 8H2l1 4-1 4h1.5l2-2.5H10l-2 8h1.5l5-8H19c1.5 0 3-.5 3-1.5z',
  },
  '⚓': {
    name: 'anchor',
    line: `${circle(12, 4.5, 2.5)}M12 7v15M7.5 11h9M5.5 15L3 13l-1.5 3M18.5 15l2.5-2 1.5 3M3 13c0 5.5 4 9 9 9s9-3.5 9-9`,
  },
  '✂': {
    name: 'scissors',
    line: `${circle(5.5, 5.5, 3.5)}${circle(5.5, 18.5, 3.5)}M8.5 7.5L22 18.5M8.5 16.5L22 5.5`,
  },
  '☯': {
    name: 'yin and yang',
    line: RING,
    fill: `M13 2A10 10 0 0 1 12 22 4.3 4.3 0 0 1 12.8 13.2 5.7 5.7 0 0 0 13 2z${circle(12.5, 17.3, 2.5)}${circle(11.5, 7, 0.7)}`,
  },
  '⚡': { name: 'lightning', fill: 'M14 2L4.5 13.5H11L9.5 22 19.5 10H13z' },
  '❄': {
    name: 'snowflake',
    line: 'M12 1.5v21M2.9 6.75l18.2 10.5M2.9 17.25L21.1 6.75M9 3.5l3 3 3-3M9 20.5l3-3 3 3M17.9 5.2l-1.1 4.1 4.1 1.1M6.1 5.2l1.1 4.1-4.1 1.1M17.9 18.8l-1.1-4.1 4.1-1.1M6.1 18.8l1.1-4.1-4.1-1.1',
  },
  '☕': {
    name: 'cup',
    fill: 'M3 10.5h13V16a5 5 0 0 1-5 5H8a5 5 0 0 1-5-5z',
    line: 'M16 11.5h2a3 3 0 0 1 0 6.5h-2.5M7 1.5c2 2-2 3 0 5M12 1.5c2 2-2 3 0 5',
  },
  '✎': { name: 'pencil', fill: 'M2.5 7l4.5-4.5L17 12.5 12.5 17z', line: 'M12.5 17L22 22l-5-9.5' },
  '⌛': {
    name: 'hourglass',
    fill: 'M9 20q3-4 6 0zM10 7.5h4L12 10z',
    line: 'M4.5 2h15M4.5 22h15M6.5 2c0 6 4 7 4 10s-4 4-4 10M17.5 2c0 6-4 7-4 10s4 4 4 10',
  },
};

/** A text for screen readers: names instead of its symbols. */
export const spokenText = (text: string): string =>
  text
    .split(' ')
    .map((word) => SYMBOL_SHAPES[word]?.name ?? word)
    .join(' ');
