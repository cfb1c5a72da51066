import type { PlanProgressPoint } from './progressSeries';

type DayField =
  | 'dayPlannedTopics'
  | 'dayDoneTopics'
  | 'dayTargetQuestions'
  | 'daySolvedQuestions'
  | 'dayUniqueQuestions';

/** Null only if nothing is known of any of the days. */
const sumOf = (days: PlanProgressPoint[], field: DayField): number | null =>
  days.reduce<number | null>((sum, { [field]: value }) => {
    return value === null ? sum : (sum ?? 0) + value;
  }, null);

/**
 * At most so many points, and a few more: the first day, the last and today are always among them.
 * What has come together since the start is that of the last day for which a point stands.
 */
export function thinSeries(series: PlanProgressPoint[], most: number): PlanProgressPoint[] {
  if (series.length <= most) return series;
  const step = Math.ceil(series.length / most);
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
