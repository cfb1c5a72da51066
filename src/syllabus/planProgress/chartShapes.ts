import type { PlanProgressPoint } from './progressSeries';
import { valuesOf, type Measure, type Values } from './progressValues';

// The geometry of the chart, in density-independent pixels.

export const PLOT_HEIGHT = 150;
/** The width of the value labels. */
export const LEFT = 34;
export const RIGHT = 10;

const plotWidthOf = (width: number) => Math.max(1, width - LEFT - RIGHT);

/** A single point is centred. */
export const xOf = (index: number, count: number, width: number): number =>
  LEFT + plotWidthOf(width) * (count > 1 ? index / (count - 1) : 0.5);

/** The index of the point nearest to a finger at `x`. */
export function indexAt(x: number, count: number, width: number): number {
  const index = Math.round(((x - LEFT) / plotWidthOf(width)) * (count - 1));
  return Math.min(Math.max(index, 0), count - 1);
}

/** "1.3k", "15k". */
export const axisValue = (value: number): string =>
  value < 1000 ? String(Math.round(value)) : `${Number((value / 1000).toFixed(1))}k`;

interface Point {
  x: number;
  y: number;
}

const pathOf = (dots: Point[]) => `M${dots.map(({ x, y }) => `${x} ${y}`).join('L')}`;

/** A line needs two points. */
const lineOf = (dots: Point[]) => (dots.length > 1 ? pathOf(dots) : null);

const MAX_BAR_WIDTH = 14;

export function chartShapes(points: PlanProgressPoint[], measure: Measure, width: number) {
  const isDaily = measure.view === 'daily';
  const count = points.length;
  const values = points.map((point) => valuesOf(point, measure));
  const top = values.reduce(
    (highest, { plan, done }) => Math.max(highest, plan ?? 0, done ?? 0),
    1,
  );
  const yOf = (value: number) => PLOT_HEIGHT - (value / top) * PLOT_HEIGHT;

  const dotsOf = (name: keyof Values) =>
    values.flatMap(({ [name]: value }, index) =>
      value === null ? [] : [{ x: xOf(index, count, width), y: yOf(value) }],
    );

  const done = dotsOf('done');
  const [first, last] = [done[0], done.at(-1)];
  const barWidth = Math.max(1, Math.min(MAX_BAR_WIDTH, (0.7 * plotWidthOf(width)) / count));
  const barOf = ({ x, y }: Point) => {
    const isIdle = y === PLOT_HEIGHT;
    const height = isIdle ? 0.75 : Math.max(1, PLOT_HEIGHT - y);
    return `M${x - barWidth / 2} ${PLOT_HEIGHT}v${-height}h${barWidth}v${height}Z`;
  };
  const barsOf = (dots: Point[]) => dots.map(barOf).join('');

  return {
    top,
    yOf,
    plan: lineOf(dotsOf('plan')),
    done: isDaily ? null : lineOf(done),
    lastDone: isDaily ? undefined : last,
    area:
      !isDaily && first && last && done.length > 1
        ? pathOf([{ x: first.x, y: PLOT_HEIGHT }, ...done, { x: last.x, y: PLOT_HEIGHT }]) + 'Z'
        : null,
    different: isDaily ? null : lineOf(dotsOf('different')),
    // One shape for all days of a kind: the phone draws few shapes faster than many.
    busyDays: isDaily ? barsOf(done.filter(({ y }) => y < PLOT_HEIGHT)) : '',
    idleDays: isDaily ? barsOf(done.filter(({ y }) => y === PLOT_HEIGHT)) : '',
  };
}

/**
 * The label of a grid line. Small fractions get none: rounded to a whole number, it wouldn't match the
 * line.
 */
export const gridLabel = (value: number): string =>
  value < 10 && !Number.isInteger(value) ? '' : axisValue(value);

/** Enough for half of "Today" and the date at the edge with its year, in any language. */
const DATE_ROOM = 80;

/** The x position of "Today" under the chart; null where it would overlap a date at the edge. */
export function todayLabelX(
  index: number,
  count: number,
  width: number,
  textScale = 1,
): number | null {
  if (!(index > 1 && index < count - 2)) return null;
  const x = xOf(index, count, width);
  const room = DATE_ROOM * textScale;
  const isClear = x - LEFT >= room && width - RIGHT - x >= room;
  return isClear ? x : null;
}
