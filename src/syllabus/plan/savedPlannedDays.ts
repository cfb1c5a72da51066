import { useEffect, useEffectEvent, useMemo } from 'react';
import type { StudyProgressItem, SyllabusPlan } from '../../api/shapes/study';
import { plannedDaysKey } from '../../api/syllabusPlanApi';
import { kv, tryStore } from '../../core/kv';
import { storeMakingRoom } from '../../core/offline/storeMakingRoom';
import { plannedDaysOf, type PlannedDays } from './plannedDays';
import { buildStudiedSet } from './planUnits';

// After a rebalance, a plan no longer shows how many chapters its past days had. So the phone saves the
// numbers, for coming days too: the app may stay closed on them.

/**
 * Identifies a plan by the settings that a rebalance keeps: its numbers must not be used for another plan,
 * which may have been made on another phone.
 */
const identityOf = (plan: SyllabusPlan): string => {
  const { scope, startDate, mode, windowSize, weighting, offDays, bufferDays, subjects } = plan;
  return JSON.stringify([
    startDate,
    scope,
    mode,
    windowSize,
    weighting,
    bufferDays,
    offDays,
    subjects,
  ]);
};

interface StoredNumbers {
  counts: PlannedDays;
  /** The `identityOf` the plan. */
  plan: string;
}

export function readPlannedDays(plan: SyllabusPlan): PlannedDays | null {
  const saved = tryStore(() => kv.getJSON<StoredNumbers>(plannedDaysKey()));
  return saved?.plan === identityOf(plan) ? saved.counts : null;
}

/** Saves the numbers of all days; past days keep theirs. */
export function savePlannedDays(plan: SyllabusPlan, ticks: StudyProgressItem[], today: string) {
  const counts = plannedDaysOf(plan, buildStudiedSet(ticks), readPlannedDays(plan), today);
  const text = JSON.stringify({ plan: identityOf(plan), counts } satisfies StoredNumbers);
  const key = plannedDaysKey();
  if (text !== tryStore(() => kv.getString(key))) storeMakingRoom(key, text);
}

interface LoadedPlan {
  plan: SyllabusPlan | null;
  ticks: StudyProgressItem[];
}

/** Saves the numbers whenever a plan has loaded. */
export function useSavePlannedDays(loaded: LoadedPlan | null, today: string): void {
  const plan = loaded?.plan;
  const note = useEffectEvent(() => {
    if (loaded?.plan) savePlannedDays(loaded.plan, loaded.ticks, today);
  });
  useEffect(() => note(), [plan, today]);
}

/** The saved numbers, read again after each change of the plan, its ticks or the day: they may be new. */
export const useSavedPlannedDays = (
  plan: SyllabusPlan | undefined,
  ticks: StudyProgressItem[] | undefined,
  today: string,
): PlannedDays | null =>
  useMemo(() => (plan && ticks && today ? readPlannedDays(plan) : null), [plan, ticks, today]);
