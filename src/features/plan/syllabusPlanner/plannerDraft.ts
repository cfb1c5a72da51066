import type { SyllabusPlan } from '../../../api/shapes/study';
import { EXAM_KEYS } from '../../../core/examKeys';
import { maxYMD } from '../../../core/dates';
import { listOf, textsOf } from '../../../core/fields';

export const DRAFT_KEY = EXAM_KEYS.plannerDraft;

/** What was chosen in the wizard, whether or not a plan came of it. */
export interface SyllabusPlannerDraft extends Pick<
  SyllabusPlan,
  | 'scope'
  | 'startDate'
  | 'mode'
  | 'windowSize'
  | 'weighting'
  | 'offDays'
  | 'bufferDays'
  | 'subjectOrder'
> {
  /** The day of the last visit. */
  visitedOn: string;
  /** What is given, from which the other follows: the days it takes, or the load of a day. */
  planMode: 'days' | 'pace';
  days: number;
  pace: number;
  /** Null stands for all of which something is left. */
  selectedSubjects: string[] | null;
}

function parsed(text: string | null): Partial<SyllabusPlannerDraft> {
  try {
    return (JSON.parse(text ?? '') as Partial<SyllabusPlannerDraft> | null) ?? {};
  } catch {
    return {};
  }
}

/** Also a 0 is a choice, for the buffer at least. */
const numberOr = (usual: number, stored: unknown): number =>
  typeof stored === 'number' ? stored : usual;

/**
 * Values out of range stay as they were stored: the controls mend them at the next touch. Only of an earlier
 * day's visit a start that has passed is not taken over: mostly it is that day.
 */
export function readDraft(text: string | null, today: string): SyllabusPlannerDraft {
  const stored = parsed(text);
  const startDate = String(stored.startDate || today);
  return {
    scope: stored.scope || 'subject',
    planMode: stored.planMode || 'days',
    startDate: stored.visitedOn === today ? startDate : maxYMD(startDate, today),
    visitedOn: today,
    days: numberOr(90, stored.days),
    pace: numberOr(3, stored.pace),
    mode: stored.mode || 'hybrid',
    windowSize: stored.windowSize || 2,
    weighting: stored.weighting || 'balanced',
    offDays: listOf(stored.offDays),
    bufferDays: numberOr(5, stored.bufferDays),
    subjectOrder: textsOf(stored.subjectOrder),
    selectedSubjects: stored.selectedSubjects ? textsOf(stored.selectedSubjects) : null,
  };
}
