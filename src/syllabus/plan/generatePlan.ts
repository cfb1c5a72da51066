import type { CategoryTree } from '../../api/shapes/auth';
import type { PlanItem, StudyProgressItem, SyllabusPlan } from '../../api/shapes/study';
import { localDateKey } from '../../core/dates';
import { groupBy } from '../../core/groupBy';
import {
  buildCompletionIndex,
  buildSyllabusUnits,
  doneDateOf,
  filterToSelectedSubjects,
  isUnitDone,
  subjectKeyOf,
  subjectKeysOfToday,
  totalWeightOf,
  unitWeight,
  type PlanUnit,
  type StudiedSet,
  type Weighting,
} from './planUnits';
import { buildStudyDays } from './studyDays';

export type PlanSettings = Omit<SyllabusPlan, 'items' | 'autoRebalance'>;
type Order = Partial<Pick<PlanSettings, 'mode' | 'windowSize' | 'subjectOrder'>> & {
  keepsOrder?: boolean;
};

/**
 * Orders units by the plan's mode: subject after subject, or several subjects mixed so that they
 * advance and end together. When one ends, the next one is mixed with what is left of the others.
 *
 * `keepsOrder`: the units stand in the order of a plan, which stays as it is unless a subject misses its turn. If each
 * rebalance began the mixing anew, small subjects would get as many turns as large ones, and soon end.
 */
export function orderBacklog<Unit extends PlanUnit>(
  units: Unit[],
  { mode = 'hybrid', windowSize, subjectOrder, keepsOrder }: Order,
): Unit[] {
  const bySubject = groupBy(units, subjectKeyOf);
  const today = [...bySubject.keys()];
  const keys = new Set([...subjectKeysOfToday(subjectOrder, today), ...today]);
  const groups = [...keys].map((key) => bySubject.get(key)!);
  if (mode === 'sequential') return groups.flat();

  const width = mode === 'parallel' ? groups.length : Math.max(2, windowSize ?? 2);
  let current = groups.splice(0, width).map((group) => ({ group, taken: 0 }));
  type Subject = (typeof current)[number];
  const least = (valueOf: (subject: Subject) => number) =>
    current.reduce((a, b) => (valueOf(b) < valueOf(a) ? b : a));
  const share = ({ group, taken }: Subject) => taken / group.length;
  const nextShare = ({ group, taken }: Subject) => (taken + 1) / group.length;
  const places = new Map(units.map((unit, index) => [unit, index]));
  const leastAdvanced = () => least(share);
  function nextInPlan() {
    const planned = least(({ group, taken }) => places.get(group[taken]!)!);
    const waiting = least(nextShare);
    return nextShare(waiting) < share(planned) ? waiting : planned;
  }

  let nextSubject = keepsOrder ? nextInPlan : leastAdvanced;
  const ordered: Unit[] = [];
  while (current.length) {
    const subject = nextSubject();
    ordered.push(subject.group[subject.taken]!);
    subject.taken += 1;
    if (subject.taken < subject.group.length) continue;
    current.splice(current.indexOf(subject), 1);
    const entering = groups.shift();
    if (!entering) continue;
    const left = current.map(({ group, taken }) => group.slice(taken));
    current = [...left, entering].map((group) => ({ group, taken: 0 }));
    nextSubject = leastAdvanced;
  }
  return ordered;
}

type Weighed<Unit> = Unit & { weight?: number };

/**
 * Fills the days in order. `fits` says whether a day that has units takes one more; `taken` is the
 * weight already done on the first day.
 */
function fillDays<Unit extends PlanUnit>(
  units: Weighed<Unit>[],
  days: string[],
  taken: number,
  fits: (load: { onDay: number; total: number; days: number }) => boolean,
): (Unit & PlanItem)[] {
  let [at, onDay, total] = [0, taken, taken];
  return units.map((unit) => {
    const weight = unit.weight ?? 1;
    const load = { onDay: onDay + weight, total: total + weight, days: at + 1 };
    if (onDay > 0 && at < days.length - 1 && !fits(load)) {
      at += 1;
      onDay = 0;
    }
    onDay += weight;
    total += weight;
    return { ...unit, weight, plannedDate: days[at]! };
  });
}

/**
 * Keeps each day within the capacity, unless a single unit exceeds it; the last day takes the rest. If
 * that overfills the last day although everything fits into the time, earlier days take a little more
 * instead. `taken`: the weight already done on the first day.
 */
export function assignDates<Unit extends PlanUnit>(
  units: Weighed<Unit>[],
  studyDays: string[],
  capacity: number,
  taken = 0,
): (Unit & PlanItem)[] {
  if (!studyDays.length) return [];
  const maxPerDay = Math.max(1, capacity);
  const items = fillDays(units, studyDays, taken, ({ onDay }) => onDay <= maxPerDay);
  const onLastDay = items.filter(({ plannedDate }) => plannedDate === studyDays.at(-1));
  const isLastDayOverfull = onLastDay.length > 1 && totalWeightOf(onLastDay) > maxPerDay;
  return isLastDayOverfull && taken + totalWeightOf(items) <= maxPerDay * studyDays.length
    ? fillDays(units, studyDays, taken, ({ total, days }) => total <= maxPerDay * days)
    : items;
}

/**
 * Gives each day its equal share, and at least one unit: whoever does that share every day is never late.
 * `taken`: the weight already done on the first day.
 */
export function spreadEvenly<Unit extends PlanUnit>(
  units: Weighed<Unit>[],
  studyDays: string[],
  taken: number,
): (Unit & PlanItem)[] {
  const weight = totalWeightOf(units);
  const onFirstDay = Math.max(taken, weight / studyDays.length);
  const perDay = (taken + weight - onFirstDay) / (studyDays.length - 1);
  return fillDays(
    units,
    studyDays,
    taken,
    ({ total, days }) => total <= onFirstDay + perDay * (days - 1),
  );
}

interface PlanInput {
  config: PlanSettings;
  categories: Partial<CategoryTree['categories']> | undefined;
  studiedSet: StudiedSet;
  progressItems: StudyProgressItem[];
  today?: string;
}

/** For a plan that starts in the past: units ticked since then are planned on the day of their tick. */
function backfillStudiedItems(
  units: PlanUnit[],
  { config: { startDate, weighting }, studiedSet, progressItems, today }: Required<PlanInput>,
): PlanItem[] {
  if (startDate >= today) return [];
  const days = buildCompletionIndex(progressItems);
  return units.flatMap((unit) => {
    const plannedDate = isUnitDone(unit, studiedSet) && doneDateOf(unit, days);
    return plannedDate && plannedDate >= startDate && plannedDate <= today
      ? [{ ...unit, weight: unitWeight(unit, weighting), plannedDate }]
      : [];
  });
}

/**
 * Plans the unfinished units over the study days. Days before today get their share too: a plan that
 * starts in the past shows what should have been covered by now.
 */
export function generatePlan(input: PlanInput) {
  const { config, categories, studiedSet, today = localDateKey() } = input;
  const { startDate, endDate, offDays, bufferDays, dailyCapacity, weighting } = config;
  const units = filterToSelectedSubjects(
    buildSyllabusUnits(categories, config.scope),
    config.subjects,
  );
  const pending = units
    .filter((unit) => !isUnitDone(unit, studiedSet))
    .map((unit) => ({ ...unit, weight: unitWeight(unit, weighting) }));
  const backlog = orderBacklog(pending, config);
  const totalWeight = totalWeightOf(backlog);

  const { studyDays, bufferDates } = buildStudyDays(startDate, endDate, offDays, bufferDays);
  const requiredCapacity = studyDays.length
    ? Math.ceil(totalWeight / studyDays.length)
    : totalWeight;
  const capacity = Math.max(1, dailyCapacity || requiredCapacity);
  const scheduled = assignDates(backlog, studyDays, capacity);
  const overdue = scheduled.filter(({ plannedDate }) => plannedDate < today);
  const credited = backfillStudiedItems(units, { ...input, today });
  return {
    /** First the units ticked since the start, then the unfinished ones in study order. */
    items: [...credited, ...scheduled],
    totalUnits: backlog.length,
    totalWeight,
    alreadyDone: units.length - pending.length,
    studyDays,
    bufferDates,
    elapsedStudyDays: studyDays.filter((day) => day < today).length,
    overdueUnits: overdue.length,
    backfilledUnits: credited.length,
    requiredCapacity,
    capacity,
    overflows: totalWeight > capacity * Math.max(1, studyDays.length),
  };
}
export type GeneratedPlan = ReturnType<typeof generatePlan>;

/** A warning about a heavy daily load; null if it can be sustained. */
export function paceWarning(perDay: number, weighting: Weighting): string | null {
  if (weighting === 'count') {
    if (perDay >= 8) {
      return "That's 8+ subtopics every single day — very few people sustain this.";
    }
    return perDay >= 5
      ? '5+ subtopics a day is aggressive. Doable in a sprint, hard for months.'
      : null;
  }
  if (perDay >= 12) return "That's a very heavy daily load — consider a longer timeline.";
  return perDay >= 8 ? 'This is an aggressive daily load. Make sure you can hold it.' : null;
}
