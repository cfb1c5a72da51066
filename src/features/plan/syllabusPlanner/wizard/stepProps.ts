import type { Dispatch, SetStateAction } from 'react';
import type { SyllabusPlannerDraft } from '../plannerDraft';
import type { DraftPlan } from './draftPlan';
import type { PlanSubject } from './planSubjects';

/** The props of all steps. */
export interface StepProps {
  draft: SyllabusPlannerDraft;
  setDraft: Dispatch<SetStateAction<SyllabusPlannerDraft>>;
  choose: (choice: Partial<SyllabusPlannerDraft>) => void;
  subjects: PlanSubject[];
  /** The plan generated from the choices, debounced; null until the first is ready. */
  generated: DraftPlan | null;
  today: string;
}
