/*
 * Turns a chart block into a box holding a pie, a line chart or bars. `chart` first brings the
 * loosely typed fields into labels and `Series`, `drawChart` picks the drawing by kind, and the
 * drawing functions return elements for the box. A missing figure travels through as NaN: in pies
 * and bars it counts as zero height, and it is written as empty text. Colours depend only on the
 * position, so a legend entry matches its slice, line or bar.
 */
import type { BlockOf } from '../../../../api/shapes/blocks';
import { figureOf, joined, listOf, textOf } from '../../../../core/fields';
import { formatFigure } from '../../../../core/formatNumber';
import type { PageContent } from '../../../../share/blocks/studyBlockShare';
import { box, line, type Content } from './box';
import { shape } from './drawing';
import { element } from './element';
import { lineChart, type Series } from './lineChart';

const COLORS = [
  '#7c83f5',
  '#0d9488',
  '#d97706',
  '#e11d48',
  '#65a30d',
  '#c026d3',
  '#0284c7',
  '#78716c',
] as const;
/**
 * The colours repeat after the last one: index 8 gets the colour of index 0.
 */
export const seriesColor = (index: number): string => COLORS[index % COLORS.length]!;

/**
 * A single NaN would otherwise turn a whole sum or `Math.max` into NaN.
 */
const heightOf = (value: number) => (Number.isNaN(value) ? 0 : value);
const formatted = (value: number) => (Number.isNaN(value) ? '' : formatFigure(value));

/** A chart that is split into several pictures has only some labels on each, but always all values. */
type ChartBlock = BlockOf<'CHART'> & Partial<PageContent>;

export function chart(block: ChartBlock) {
  const labels = listOf(block.labels).map(textOf);
  // `_of` defaults to the number of labels. On one picture of a split chart it can be larger, and
  // the values are filled up to it, so missing ones become gaps at the end.
  const { _of = labels.length } = block;
  const series = listOf(block.series).map(({ name, values }, index) => ({
    name: textOf(name) || `Series ${index + 1}`,
    color: seriesColor(index),
    values: Array.from({ length: _of }, (_, at) => figureOf(listOf<unknown>(values)[at])),
  }));
  const unit = textOf(block.unit);
  // Without labels or series only the title and caption remain. `drawChart` relies on this check
  // when it reads `series[0]`.
  const drawn = labels.length && series.length ? drawChart(block, labels, series, unit) : [];
  const caption = joined([unit && `Unit: ${unit}`, block.source], ' · ');
  return box('plain', 'Chart', block.title, ...drawn, line('muted', caption));
}

function drawChart(block: ChartBlock, labels: string[], series: Series[], unit: string) {
  const { chart: kind, _from = 0 } = block;
  // A pie shows the first series alone. A value of -30 becomes a slice of 30, and the legend
  // writes 30 too.
  if (kind === 'PIE') return pie(labels, series[0]!.values.map(Math.abs));
  const names = series.map(({ name, color }) => legendEntry(color, name));
  const legend = element('div', 'legend', ...names, unit && `(${unit})`);
  const isAlone = series.length === 1;
  // Figures go below a line chart only if it has one series. Kinds other than PIE and LINE become
  // bars.
  const drawn =
    kind === 'LINE'
      ? lineChart(labels, series, isAlone ? series[0]!.values.map(formatted) : [])
      : bars(labels, series, _from);
  return [isAlone ? null : legend, drawn];
}

function legendEntry(color: string, name: string, figure = '') {
  const swatch = element('span', 'swatch');
  swatch.style.backgroundColor = color;
  return element('div', 'key', swatch, element('span', '', `${name} `, element('b', '', figure)));
}

const RADIUS = 46;
/**
 * The circumference, about 289 units. Dash lengths are measured along it.
 */
const AROUND = 2 * Math.PI * RADIUS;
const GAP = 2;

function pie(labels: string[], values: number[]): Content[] {
  const total = values.reduce((sum, value) => sum + heightOf(value), 0);
  let before = 0;
  const slices = values.map((value, index) => {
    // With values 30 and 10 the shares are about 216.8 and 72.3 of 289. If the total is 0, no
    // slice gets a length, which avoids dividing by zero.
    const share = total > 0 ? (heightOf(value) / total) * AROUND : 0;
    // A share smaller than the gap would give a negative dash, which SVG doesn't allow.
    const length = Math.max(0, share - GAP);
    // Each slice is a full circle of which one dash is visible. The negative offset pushes the
    // dash past the earlier slices, and the rotation starts the ring at the top instead of the
    // right.
    const slice = shape('circle', {
      ...{ cx: 60, cy: 60, r: RADIUS, fill: 'none', 'stroke-width': 16 },
      stroke: seriesColor(index),
      'stroke-dasharray': `${length} ${AROUND - length}`,
      'stroke-dashoffset': -before,
      transform: 'rotate(-90 60 60)',
    });
    // Adds the share including its gap, or later slices would slide back over the gaps.
    before += share;
    return slice;
  });
  const legend = labels.map((label, index) => {
    const value = values[index]!;
    // Each percentage is rounded by itself, so three equal values show 33% each. A missing value
    // gets neither figure nor percentage.
    const percent =
      total > 0 && !Number.isNaN(value) ? ` · ${Math.round((value / total) * 100)}%` : '';
    return legendEntry(seriesColor(index), label, formatted(value) + percent);
  });
  const ring = shape('svg', { class: 'pie', viewBox: '0 0 120 120', 'aria-hidden': 'true' });
  ring.append(...slices);
  return [ring, element('div', '', ...legend)];
}

function bars(labels: string[], series: Series[], from: number) {
  // Takes in the values of the whole chart, also those without a label here, so the pictures of a
  // split chart share one scale.
  const heights = series.flatMap(({ values }) => values.map(heightOf).map(Math.abs));
  // At least 1, so that zeros don't divide by zero. If the largest value is 0.5, its bar fills
  // half the track.
  const longest = Math.max(1, ...heights);
  const drawn = labels.flatMap((label, index) => [
    element('div', 'bars-label', label),
    ...series.flatMap(({ color, values }) => {
      // `from` leads from a label on this picture to its value in the whole chart: with `from` 6,
      // the first label belongs to `values[6]`.
      const value = values[from + index]!;
      const fill = element('div', 'fill');
      // The length shows the size without the sign; the figure beside it keeps the sign.
      fill.style.width = `${(Math.abs(heightOf(value)) / longest) * 100}%`;
      fill.style.backgroundColor = color;
      return [element('div', 'track', fill), element('b', '', formatted(value))];
    }),
  ]);
  return element('div', 'bars', ...drawn);
}
