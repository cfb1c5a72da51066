/*
 * Turns the figures of a plan into short pieces of advice, each with a tone. Streak, pace and
 * cleared days have helpers that return an insight or null; the best weekday and the projected end
 * are judged in `buildInsights` itself, which drops the nulls, so the list can be empty. Whether
 * the user is on schedule is decided there once and handed to the helpers for pace and cleared
 * days, so that their verdicts agree.
 */
import type { SyllabusPlan } from '../../api/shapes/study';
import { pluralize } from '../../core/pluralize';
import { dateWithYearIfFar, daysBetween } from '../../core/dates';
import type { PlanStanding } from './planStanding';
import type { PlanStats } from './planStats';
import type { StudyHistory } from './studyHistory';

export interface PlanInsight {
  tone: 'info' | 'good' | 'bad';
  text: string;
}

/**
 * Indexed by the weekday number of the history, 0 for Sunday, so the order must stay.
 */
const WEEKDAYS = [
  'Sundays',
  'Mondays',
  'Tuesdays',
  'Wednesdays',
  'Thursdays',
  'Fridays',
  'Saturdays',
];

/** The unit that the plan's amounts are counted in. */
export const quantityWord = ({ weighting }: Pick<SyllabusPlan, 'weighting'>): string =>
  weighting === 'count' ? 'subtopics' : 'units';

/** The short name of a load of 6.7 a day that isn't 6.7 chapters: most plans weigh them by their size. */
export const effortUnit = ({ weighting }: Pick<SyllabusPlan, 'weighting'>): string | undefined =>
  weighting === 'count' ? undefined : 'effort/day';

/**
 * The dates are compared as text, which works because year, month and day stand in that order with
 * a fixed width.
 */
function startText(startDate: string, today: string): string {
  const start = dateWithYearIfFar(startDate, today);
  if (startDate > today) return `Your plan starts on ${start}.`;
  return startDate < today ? `Your plan is dated from ${start}.` : 'Your plan starts today.';
}

function streakInsight(
  { missedStreak, currentStreak, judgedDays }: StudyHistory,
  startDate: string,
  { status, canRebalance, today }: PlanStats,
) {
  // Three missed days settle the matter here: the result is a warning or nothing, and the praise
  // below isn't reached.
  if (missedStreak >= 3) {
    // Users who worked ahead or have finished have nothing to rebalance.
    if (status !== 'behind') return null;
    return bad(
      `You haven't studied for ${missedStreak} scheduled days in a row. ${canRebalance ? 'Rebalance' : 'Extend the deadline'} to fold that work back in before it snowballs.`,
    );
  }
  // A negative index counts from the end: for a streak of 5, the fifth last judged day is its
  // first. If fewer days were judged than the streak is long, the start of the plan is named.
  const since = judgedDays.at(-currentStreak)?.date ?? startDate;
  return currentStreak >= 3
    ? good(
        `${currentStreak}-day streak — you've studied on or caught up with every scheduled day since ${dateWithYearIfFar(since, today)}.`,
      )
    : null;
}

function paceInsight(
  { pace: perDay, stats: { requiredPerDay: needed }, isLate }: PlanStanding,
  word: string,
  isOnSchedule: boolean,
) {
  if (!perDay) return null;
  // Below 0.8 the pace is too slow, above 1.3 it is ahead, and anything between counts as a match.
  // With 5 a day needed, 3.9 gives 0.78, 4 gives 0.8 and 6.6 gives 1.32.
  const ratio = perDay / needed;
  const pace = `${perDay.toFixed(1)} ${word}/day`;
  if (ratio < 0.8) {
    // A slow pace is criticised only if the plan is also late; otherwise nothing is said.
    return isLate
      ? bad(
          `You're actually doing ${pace}, but the plan needs ${needed.toFixed(1)}. At your real pace this won't finish on time.`,
        )
      : null;
  }
  if (!isOnSchedule) return null;
  return ratio > 1.3
    ? good(
        `You're running ahead — ${pace} against the ${needed.toFixed(1)} the plan asks for. You could pull the deadline in.`,
      )
    : good(`Your real pace (${pace}) matches what the plan needs. Keep going.`);
}

function clearRateInsight(
  { areAllDaysKnown, studyDaysElapsed, clearRate, clearedDays }: StudyHistory,
  isOnSchedule: boolean,
) {
  // After very few days the rate swings too much to advise on: one cleared day of two is already
  // 50%.
  if (!areAllDaysKnown || studyDaysElapsed < 4) return null;
  if (clearRate >= 80 && isOnSchedule) {
    return good(`You cleared ${clearRate}% of your study days. This daily load fits you.`);
  }
  // Rates from 40 to below 80 give no insight, nor do those at odds with the schedule, such as 85%
  // while behind.
  return clearRate < 40 && !isOnSchedule
    ? bad(
        `You fully cleared only ${clearRate}% of your study days (${clearedDays}/${studyDaysElapsed}). The daily load is probably too heavy — extend the deadline or cut a subject.`,
      )
    : null;
}

/** Advice drawn from the user's record: streak, pace, cleared days, best weekday and projected end. */
export function buildInsights(
  plan: SyllabusPlan,
  standing: PlanStanding,
  history: StudyHistory,
): PlanInsight[] {
  const { startDate, endDate } = plan;
  const { today } = standing.stats;
  // Without a judged day there is no record to draw on, so this introduction replaces all other
  // advice.
  if (!history.judgedDays.length) {
    return [
      info(
        `${startText(startDate, today)} Tick items off as you study them and this will fill in.`,
      ),
    ];
  }
  const { bestWeekday } = history;
  const { stats, finishDate } = standing;
  // Praise is for users who are on schedule, criticism for the others.
  const isOnSchedule = !standing.isLate && stats.status !== 'behind';
  // The order here is the order of the result. A best weekday needs a count of at least 3, and a
  // projected end on the deadline itself isn't reported, as only a later date counts as past it.
  return [
    streakInsight(history, startDate, stats),
    paceInsight(standing, quantityWord(plan), isOnSchedule),
    clearRateInsight(history, isOnSchedule),
    bestWeekday && bestWeekday.count >= 3
      ? info(
          `You get the most done on ${WEEKDAYS[bestWeekday.dow]}. Put your heaviest chapters there.`,
        )
      : null,
    finishDate && finishDate > endDate
      ? bad(
          `At your current rate you'll finish around ${dateWithYearIfFar(finishDate, today)} — ${pluralize(daysBetween(endDate, finishDate), 'day')} past your deadline.`,
        )
      : null,
  ].filter((insight) => insight !== null);
}

/**
 * These constants are used above their definition, which works as long as no insight is built
 * while the module is still loading.
 */
const info = (text: string): PlanInsight => ({ tone: 'info', text });
const good = (text: string): PlanInsight => ({ tone: 'good', text });
const bad = (text: string): PlanInsight => ({ tone: 'bad', text });
