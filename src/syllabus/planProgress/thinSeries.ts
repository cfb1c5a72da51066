import type { PlanProgressPoint } from './progressSeries';

type DayField =
  | 'dayPlannedTopics'
  | 'dayDoneTopics'
  | 'dayTargetQuestions'
  | 'daySolvedQuestions'
  | 'dayUniqueQuestions';

/** Null only if none of the days has a known value. */
const sumOf = (days: PlanProgressPoint[], field: DayField): number | null =>
  days.reduce<number | null>((sum, { [field]: value }) => {
    return value === null ? sum : (sum ?? 0) + value;
  }, null);

/**
 * Reduces the series to about `maxPoints` points. The first day, the last and today are always kept. A
 * point has the totals of its last day, and the sum of its days' own values.
 */
export function thinSeries(series: PlanProgressPoint[], maxPoints: number): PlanProgressPoint[] {
  if (series.length <= maxPoints) return series;
  const step = Math.ceil(series.length / maxPoints);
  const kept: PlanProgressPoint[] = [];
  let from = 0;
  series.forEach((point, index) => {
    if (index % step && !point.isToday && index < series.length - 1) return;
    const days = series.slice(from, index + 1);
    kept.push({
      ...point,
      dayPlannedTopics: sumOf(days, 'dayPlannedTopics') ?? 0,
      dayDoneTopics: sumOf(days, 'dayDoneTopics'),
      dayTargetQuestions: sumOf(days, 'dayTargetQuestions'),
      daySolvedQuestions: sumOf(days, 'daySolvedQuestions'),
      dayUniqueQuestions: sumOf(days, 'dayUniqueQuestions'),
      daysCovered: days.length,
    });
    from = index + 1;
  });
  return kept;
}
