import type { PlanActions, PlanBusy } from '../../../syllabus/planActions/usePlanActions';

/** What can be done with a plan. The screen does it and says how it went. */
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
