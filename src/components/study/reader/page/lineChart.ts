import { joinPoints } from '../../../../ui/chart/joinPoints';
import { shape } from './drawing';
import { element } from './element';

export interface Series {
  name: string;
  color: string;
  /** One value per label, NaN if it is missing. */
  values: number[];
}

/** `figures` are written below the lines; an empty array writes none. */
export function lineChart(labels: string[], series: Series[], figures: string[]): HTMLElement {
  const heights = series.flatMap(({ values }) => values.filter(Number.isFinite));
  const least = Math.min(0, ...heights);
  const span = Math.max(1, ...heights) - least || 1;
  const x = (index: number) =>
    labels.length === 1 ? 160 : 6 + (index * 308) / (labels.length - 1);
  const y = (height: number) => 10 + (1 - (height - least) / span) * 104;

  const drawLine = ({ color, values }: Series) => {
    const points = values.map((value, index) =>
      Number.isNaN(value) ? null : `${x(index)},${y(value)}`,
    );
    return joinPoints(points).map((line) =>
      line.length > 1
        ? shape('polyline', { points: line.join(' '), stroke: color })
        : shape('polyline', { class: 'lone', points: `${line[0]} ${line[0]}`, stroke: color }),
    );
  };
  const drawing = shape(
    'svg',
    { class: 'lines', viewBox: '0 0 320 120', preserveAspectRatio: 'none', 'aria-hidden': 'true' },
    shape('line', { class: 'base', x1: 0, x2: 320, y1: 114, y2: 114 }),
    ...series.flatMap(drawLine),
  );
  const room = element('div', 'room');
  const columns = textsBelow(labels, figures, room);
  return element('div', 'frame', room, element('div', 'plot', drawing, columns));
}

// Widths in ems of the texts below the lines.
const LETTER_WIDTH = 0.58;
/** With a smaller gap, two figures would be read as one. */
const GAP = 0.45;
/** The width of all columns in a shared picture. */
const PICTURE_WIDTH = 37;

function columnWidth(texts: string[]): number {
  const words = texts.flatMap((text) => text.split(/\s/));
  return Math.max(0, ...words.map(({ length }) => length)) * LETTER_WIDTH + GAP;
}

/** Texts that don't fit side by side are turned: a figure that is cut off would read as another one. */
function textsBelow(labels: string[], figures: string[], room: HTMLElement) {
  const columns = element('div', 'columns');
  labels.forEach((label, index) => {
    columns.append(element('div', 'column', ...unbrokenSpans(label)));
    if (figures.length) columns.append(element('div', 'column figure', figures[index]));
  });
  const [ofLabels, ofFigures] = [columnWidth(labels), columnWidth(figures)];
  columns.style.setProperty('--labels', `${ofLabels}em`);
  columns.style.setProperty('--figures', `${ofFigures}em`);
  const turnWithin = (width: number) => {
    columns.classList.toggle('turned-labels', ofLabels * labels.length > width);
    columns.classList.toggle('turned-figures', ofFigures * labels.length > width);
  };
  turnWithin(PICTURE_WIDTH);
  // The height of `room` follows the text size, so the observer also reports a change of that size.
  new ResizeObserver(([entry]) => {
    turnWithin(entry!.contentRect.width / parseFloat(getComputedStyle(columns).fontSize));
  }).observe(room);
  return columns;
}

/** Keeps "2011-12" on one line. */
const unbrokenSpans = (label: string) =>
  label
    .split(/(\S+[-–]\S+)/)
    .map((part, index) => (index % 2 ? element('span', 'unbroken', part) : part));
