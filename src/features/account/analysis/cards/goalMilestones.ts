import type { ReportBucket } from '../../../../api/shapes/study';
import { recordsOf } from '../../../../core/fields';
import { canBeJudged } from '../../../../core/judgedPeriods';
import { percentOf } from '../../../../core/percent';
import { countOf, wholeCount } from '../numbers';

/** Numbers of different questions answered so far. */
const MILESTONES = [100, 500, 1000, 2500, 5000, 10000, 25000, 50000, 100000] as const;

interface GoalFacts {
  /** Questions per week; 0 without a goal. */
  weeklyGoal?: number;
  /** The days of the week, from Monday on. */
  buckets?: Pick<ReportBucket, 'key' | 'attempted'>[];
  /** Days in a row. */
  streak?: number;
  /** How many of the last 90 days have answers. */
  activeDaysLast90?: number;
  lifetimeAttempted?: number;
  todayKey?: string;
  /** The current number, which may be ahead of the week's report. */
  answeredToday?: number;
}

/** The week's progress towards its goal, and the progress to the next milestone. */
export function computeGoalMilestones(facts: GoalFacts = {}) {
  const { todayKey = '', answeredToday } = facts;
  const target = wholeCount(facts.weeklyGoal);
  const perDay = Math.ceil(target / 7);
  const days = recordsOf(facts.buckets)
    .slice(0, 7)
    .map(({ key, attempted }) => {
      const isToday = todayKey !== '' && todayKey === key;
      const count = countOf(isToday ? (answeredToday ?? attempted) : attempted);
      return {
        key: String(key),
        count,
        active: count > 0,
        met: perDay ? count >= perDay : count > 0,
        isToday,
      };
    });
  const done = days.reduce((sum, { count }) => sum + count, 0);
  const today = days.find(({ isToday }) => isToday);
  const active = days.filter((day) => day.active);
  // For somebody who has begun this week, the days before the first answer weren't missed.
  const hasJustBegun = (facts.activeDaysLast90 ?? Infinity) <= active.length;
  const firstDay = hasJustBegun ? (active[0]?.key ?? todayKey) : '';

  const lifetime = wholeCount(facts.lifetimeAttempted);
  const reached = MILESTONES.filter((milestone) => milestone <= lifetime);
  const next = MILESTONES[reached.length] ?? null;
  const last = reached.at(-1) ?? null;
  const base = last ?? 0;
  return {
    hasData: days.length > 0 || lifetime > 0,
    goal: {
      set: target > 0,
      target,
      perDay,
      done,
      remaining: Math.max(0, target - done),
      pct: Math.min(100, percentOf(done, target, 1)),
      met: target > 0 && done >= target,
      metDays: days.filter(({ met }) => met).length,
      activeDays: active.length,
      judgedDays: days.filter(({ key, met }) => key >= firstDay && canBeJudged(key, todayKey, met))
        .length,
      todayCount: today?.count ?? 0,
      todayMet: today?.met ?? false,
    },
    days,
    streak: wholeCount(facts.streak),
    milestone: {
      lifetime,
      reachedCount: reached.length,
      last,
      next,
      toNext: next === null ? 0 : next - lifetime,
      pct: next === null ? 100 : Math.min(100, percentOf(lifetime - base, next - base, 1)),
      allDone: next === null,
    },
  };
}
