import type { PlanItem } from '../../api/shapes/study';
import type { DeckMode } from '../../questions/useDeck';

/** What can be done with a plan. The screen does it and says how it went. */
export interface PlannerActions {
  toggleUnit: (item: PlanItem) => void;
  openUnitMaterial: (item: PlanItem) => void;
  startPlanQuiz: (items: PlanItem[], mode: DeckMode) => void;
  addTodayToTodos: () => void;
  rebalanceNow: () => void;
  extendDeadline: (days: number) => void;
  applySyllabusUpdate: () => void;
  ignoreSyllabusChange: () => void;
  openWizard: () => void;
  deletePlan: () => void;
}

/** What is under way: its buttons wait. */
export interface PlannerBusy {
  /** The deck that is being fetched. */
  launching: DeckMode | null;
  isUpdating: boolean;
  isAddingTodos: boolean;
}
