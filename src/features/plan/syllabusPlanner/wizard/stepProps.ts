import type { Dispatch, SetStateAction } from 'react';
import type { SyllabusPlannerDraft } from '../plannerDraft';
import type { DraftPlan } from './draftPlan';
import type { PlanSubject } from './planSubjects';

/** What each step shows and changes. */
export interface StepProps {
  draft: SyllabusPlannerDraft;
  setDraft: Dispatch<SetStateAction<SyllabusPlannerDraft>>;
  choose: (choice: Partial<SyllabusPlannerDraft>) => void;
  subjects: PlanSubject[];
  /** Follows the choices a moment later; null until then. */
  made: DraftPlan | null;
  today: string;
}
