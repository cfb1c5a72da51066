import { useEffect, useEffectEvent, useMemo } from 'react';
import type { StudyProgressItem, SyllabusPlan } from '../../api/shapes/study';
import { plannedDaysKey } from '../../api/syllabusPlanApi';
import { EXAM_KEYS } from '../../core/examKeys';
import { kv, tryStore } from '../../core/kv';
import { storeMakingRoom } from '../../core/offline/expendable';
import { plannedDaysOf, type PlannedNote } from './plannedDays';
import { buildStudiedSet } from './planUnits';

// Once a plan is laid out anew, it no longer tells how many chapters its past days had. So the phone notes it,
// for coming days too: the app may stay closed on them.

/** What stays when a plan is laid out anew: another phone may have made another plan. */
const nameOf = (plan: SyllabusPlan): string => {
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

interface Note extends PlannedNote {
  plan: string;
}

export function readPlannedNote(plan: SyllabusPlan): PlannedNote | null {
  const name = nameOf(plan);
  const notes = [plannedDaysKey(), EXAM_KEYS.plannedDays].map((key) =>
    tryStore(() => kv.getJSON<Note>(key)),
  );
  return notes.find((note) => note?.plan === name) ?? null;
}

/** A day that has passed keeps its number. */
export function notePlannedDays(plan: SyllabusPlan, ticks: StudyProgressItem[], today: string) {
  const counts = plannedDaysOf(plan, buildStudiedSet(ticks), readPlannedNote(plan), today);
  const text = JSON.stringify({ plan: nameOf(plan), counts } satisfies Note);
  const key = plannedDaysKey();
  if (text !== tryStore(() => kv.getString(key))) storeMakingRoom(key, text);
}

interface Held {
  plan: SyllabusPlan | null;
  ticks: StudyProgressItem[];
}

/** Whenever a plan has been read. */
export function useNotePlannedDays(held: Held | null, today: string): void {
  const plan = held?.plan;
  const note = useEffectEvent(() => {
    if (held?.plan) notePlannedDays(held.plan, held.ticks, today);
  });
  useEffect(() => note(), [plan, today]);
}

/** Read again for each change of the plan, its ticks or the day, before which it may have been written. */
export const usePlannedNote = (
  plan: SyllabusPlan | undefined,
  ticks: StudyProgressItem[] | undefined,
  today: string,
): PlannedNote | null =>
  useMemo(() => (plan && ticks && today ? readPlannedNote(plan) : null), [plan, ticks, today]);
