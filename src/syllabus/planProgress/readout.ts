import { formatYMD } from '../../core/dates';
import { formatNumber } from '../../core/formatNumber';
import { withNoBreakSpaces } from '../../core/withNoBreakSpaces';
import type { PlanProgressPoint } from './progressSeries';
import { colors, valuesOf, type Measure, type Values } from './progressValues';

/**
 * How far the work is ahead of the plan or behind it. Null where that says nothing: what is open today isn't
 * late before the day is over.
 */
function differenceOf({ plan, done }: Values, { view }: Measure, isToday: boolean): string | null {
  if (plan === null || done === null || (view === 'daily' && !plan && !done)) return null;
  if (isToday && done < plan) return null;
  if (done === plan) return 'on plan';
  return withNoBreakSpaces(`${done > plan ? '+' : ''}${formatNumber(done - plan)} vs plan`);
}

/** An additional line on the selected day. */
function remarkOn(point: PlanProgressPoint, measure: Measure): string | null {
  if (measure.view === 'daily') {
    return valuesOf(point, measure).done === 0 && !point.isToday
      ? 'Nothing studied this day.'
      : null;
  }
  const { correctQuestions, wrongQuestions, skippedQuestions } = point;
  if (measure.metric === 'topics' || correctQuestions === null) return null;
  const counts = [
    `${formatNumber(correctQuestions)} correct`,
    `${formatNumber(wrongQuestions ?? 0)} wrong`,
    skippedQuestions ? `${formatNumber(skippedQuestions)} blank` : null,
  ];
  return counts.filter(Boolean).join(' · ');
}

/** The texts that are shown for the selected point of the chart. */
export function readoutOf(point: PlanProgressPoint, measure: Measure, planWord: string) {
  const values = valuesOf(point, measure);
  const isDaily = measure.view === 'daily';
  const { daysCovered = 1 } = point;
  const day = [
    formatYMD(point.date, 'long'),
    point.isToday ? 'today' : '',
    isDaily && daysCovered > 1 ? `${daysCovered} days` : '',
  ];
  const figures = [
    { word: planWord, value: values.plan, color: colors.plan, kind: 'dashed' as const },
    {
      word: measure.metric === 'topics' ? 'Studied' : 'Solved',
      value: values.done,
      color: colors.done,
      kind: isDaily ? ('bar' as const) : ('solid' as const),
    },
  ];
  const different = {
    word: 'Different',
    value: values.different,
    color: colors.different,
    kind: 'dotted' as const,
  };
  return {
    day: day.filter(Boolean).join(' · '),
    figures: (values.different === null ? figures : [...figures, different]).map(
      ({ value, ...figure }) => ({ ...figure, value: value === null ? '—' : formatNumber(value) }),
    ),
    difference: differenceOf(values, measure, point.isToday),
    isBehind: (values.done ?? 0) < (values.plan ?? 0),
    remark: remarkOn(point, measure),
  };
}
