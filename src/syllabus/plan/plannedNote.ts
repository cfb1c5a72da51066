import { useMemo } from 'react';
import type { StudyProgressItem, SyllabusPlan } from '../../api/shapes/study';
import { addDays } from '../../core/dates';
import { EXAM_KEYS } from '../../core/examKeys';
import { listOf } from '../../core/fields';
import { kv } from '../../core/kv';
import { setFirst } from '../../core/offline/expendable';
import { plannedDaysOf, type PlannedDays } from './plannedDays';
import { countDone, type StudiedSet } from './planUnits';
import { roomToday } from './rebalance';

const KEY = EXAM_KEYS.plannedDays;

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

interface Note extends PlannedDays {
  plan: string;
}

export function readPlannedNote(plan: SyllabusPlan): PlannedDays | null {
  const note = kv.getJSON<Note>(KEY);
  return note?.plan === nameOf(plan) ? note : null;
}

/**
 * To be called before chapters are moved: afterwards only the phone knows what the days before today had.
 * It holds as well if the plan then stays as it is. Also for a new plan, which may be dated back.
 */
export function notePlannedDays(plan: SyllabusPlan, studied: StudiedSet, today: string): void {
  const days = plannedDaysOf(plan, studied, readPlannedNote(plan), today);
  if (roomToday(plan, studied, today) === 0) {
    // Today keeps what is done of it, and the rest goes on tomorrow.
    const itsOwn = listOf(plan.items).filter(({ plannedDate }) => plannedDate === today);
    days.until = addDays(today, 1);
    days.counts[today] = countDone(itsOwn, studied);
  }
  setFirst(KEY, JSON.stringify({ ...days, plan: nameOf(plan) } satisfies Note));
}

/** Read again for each change of the plan or its ticks, before which it may have been written. */
export const usePlannedNote = (
  plan: SyllabusPlan | undefined,
  ticks: StudyProgressItem[] | undefined,
): PlannedDays | null =>
  useMemo(() => (plan && ticks ? readPlannedNote(plan) : null), [plan, ticks]);
