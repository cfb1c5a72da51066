import type { StudyReportData } from '../../../../api/shapes/study';
import { addDays, formatYMD, mondayOf, weekFrom } from '../../../../core/dates';
import { recordsOf } from '../../../../core/fields';
import { withAlpha } from '../../../../ui/theme';
import { chartColors } from './chartShapes';

// The colours of days, by how much the user did on them.

interface Shade {
  from: number;
  color: string;
}

const shadeFor = (shades: readonly Shade[], count: number): string =>
  shades.findLast(({ from }) => count >= from)?.color ?? shades[0]!.color;

const { correct, focus, none } = chartColors;
const STUDIED = [
  { from: 0, color: withAlpha(correct, '66') },
  { from: 5, color: withAlpha(correct, '99') },
  { from: 15, color: withAlpha(correct, 'cc') },
  { from: 30, color: correct },
];
const ANSWERED = [
  { from: 0, color: withAlpha(none, '33') },
  { from: 1, color: withAlpha(focus, '40') },
  { from: 5, color: withAlpha(focus, '73') },
  { from: 15, color: withAlpha(focus, 'b3') },
  { from: 30, color: focus },
];

export const studiedColor = (count: number): string => shadeFor(STUDIED, count);
export const answeredColor = (count: number): string => shadeFor(ANSWERED, count);
/** One count for each shade, for the legend. */
export const SHADE_SAMPLES = [0, 3, 10, 20, 40] as const;

export interface HeatDay {
  day: string;
  count: number;
  /** The day belongs to another year or is still ahead. */
  isHidden: boolean;
}

/** A year's weeks up to today, each from Monday on, and the columns in which its months begin. */
export function yearColumns(
  year: string,
  days: StudyReportData['days'],
  isUnique: boolean,
  today: string,
) {
  const counts = new Map(
    recordsOf(days).map(({ date, count, uniqueCount }) => [date, isUnique ? uniqueCount : count]),
  );
  const columns: HeatDay[][] = [];
  const months: { label: string; column: number }[] = [];
  const isShown = (day: string) => day.startsWith(`${year}-`) && day <= today;
  let lastMonth = '';
  let monday = mondayOf(`${year}-01-01`);
  do {
    const week = weekFrom(monday);
    for (const day of week) {
      const month = day.slice(5, 7);
      if (!isShown(day) || month === lastMonth) continue;
      lastMonth = month;
      months.push({ label: formatYMD(day, 'shortMonth'), column: columns.length });
    }
    columns.push(
      week.map((day) => ({ day, count: counts.get(day) ?? 0, isHidden: !isShown(day) })),
    );
    monday = addDays(monday, 7);
  } while (monday.slice(0, 4) <= year && monday <= today);
  return { columns, months };
}
