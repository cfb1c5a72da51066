import type { PlanActions, PlanBusy } from '../../../syllabus/planActions/usePlanActions';

/** The actions on a plan. The screen carries them out and shows the result. */
export interface PlannerActions extends PlanActions {
  rebalanceNow: () => void;
  extendDeadline: (days: number) => void;
  applySyllabusUpdate: () => void;
  ignoreSyllabusChange: () => void;
  openWizard: () => void;
  deletePlan: () => void;
}

export interface PlannerBusy extends PlanBusy {
  isUpdating: boolean;
}
