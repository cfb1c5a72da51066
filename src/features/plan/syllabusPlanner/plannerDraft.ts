import type { SyllabusPlan } from '../../../api/shapes/study';
import { maxYMD } from '../../../core/dates';
import { listOf, textsOf } from '../../../core/fields';

export const DRAFT_KEY = 'pl-syllabus-planner-draft-v1';

/** The choices made in the wizard, whether or not a plan was created. */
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
  /** What the user sets, the days or the daily load. The other follows from it. */
  planMode: 'days' | 'pace';
  days: number;
  pace: number;
  /** Null means all unfinished subjects. */
  selectedSubjects: string[] | null;
}

function parsed(text: string | null): Partial<SyllabusPlannerDraft> {
  try {
    return (JSON.parse(text ?? '') as Partial<SyllabusPlannerDraft> | null) ?? {};
  } catch {
    return {};
  }
}

/** 0 is a valid choice, e.g. for the buffer days. */
const numberOr = (fallback: number, stored: unknown): number =>
  typeof stored === 'number' ? stored : fallback;

/**
 * Values out of range are kept: the wizard shows them, and its buttons lead back into the range. A start date that
 * has passed becomes today, unless it was chosen today: usually it is just the day of the last visit.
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
