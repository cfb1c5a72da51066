// Nobody is blamed for a day, week or month that has only begun. A period is written as YYYY-MM-DD,
// YYYY-MM or YYYY; a week as its last day.

export const isOver = (period: string, today: string): boolean =>
  period < today.slice(0, period.length);

/** Whether a period can be judged: once it is over, and the running one as soon as it has gone well. */
export const canBeJudged = (period: string, today: string, hasGoneWell: boolean): boolean =>
  hasGoneWell || isOver(period, today);

/** A change since the period before; undefined for a fall while the period runs, which may still be made up for. */
export const changeSoFar = (
  change: number | undefined,
  period: string,
  today: string,
): number | undefined =>
  change !== undefined && change < 0 && !isOver(period, today) ? undefined : change;
