import { useState } from 'react';
import type { CategoryTree } from '../../api/shapes/auth';
import type { PlanItem, SyllabusPlan } from '../../api/shapes/study';
import { dialog } from '../../core/dialog';
import type { DeckMode } from '../../questions/useDeck';
import { computePlanStats } from '../plan/planStats';
import { isUnitDone, type StudiedSet } from '../plan/planUnits';
import { unitsOfToday } from '../plan/unitFinder';
import { unitTitle } from '../unitTitle';
import { findMaterial, type Material } from './planMaterial';
import { useDueTodos } from './useDueTodos';
import { usePlanQuiz } from './usePlanQuiz';
import { useTick } from './useTick';

/** The actions on planned chapters, wherever they are listed. */
export interface PlanActions {
  toggleUnit: (item: PlanItem) => void;
  openUnitMaterial: (item: PlanItem) => void;
  startPlanQuiz: (items: PlanItem[], mode: DeckMode) => void;
  addTodayToTodos: () => void;
}

/** The actions in progress, whose buttons are disabled. */
export interface PlanBusy {
  /** The deck that is being fetched. */
  launching: DeckMode | null;
  isAddingTodos: boolean;
}

/** Shows a message, in a dialog or in a toast: each screen has its own way. */
export type ShowMessage = (
  how: 'alert' | 'success' | 'error',
  title: string,
  message: string,
) => void;

interface PlanInUse {
  plan: SyllabusPlan | null;
  /** The current ticks. */
  studied: StudiedSet;
  today: string;
  /** Undefined until loaded. */
  categories: CategoryTree['categories'] | undefined;
}

export function usePlanActions(
  { plan, studied, today, categories }: PlanInUse,
  showMessage: ShowMessage,
) {
  'use memo'; // A new `busy` on each render would re-render the lists.
  const [material, setMaterial] = useState<Material | null>(null);
  const toggleUnit = useTick();
  const { addTodos, isAddingTodos } = useDueTodos(showMessage);
  const { startQuiz, launching } = usePlanQuiz();

  const actions: PlanActions = {
    toggleUnit,
    openUnitMaterial(item) {
      const title = unitTitle(item);
      if (!categories) return showMessage('error', title, "The syllabus hasn't loaded yet.");
      const found = findMaterial(categories, item);
      if (found) setMaterial(found);
      else if (!item.subTopic && item.questionCount) {
        dialog.confirm({
          variant: 'info',
          title,
          message: 'No study material is linked to this chapter yet. Practise its questions?',
          confirmLabel: 'Practise',
          onConfirm: () => startQuiz(unitsOfToday([item], categories), 'practice'),
        });
      } else dialog.alert(title, 'No study material is linked to this chapter yet.');
    },
    // The lists on the screen may still show chapters that have just been ticked.
    startPlanQuiz: (items, mode) =>
      startQuiz(
        unitsOfToday(
          items.filter((item) => !isUnitDone(item, studied)),
          categories,
        ),
        mode,
      ),
    addTodayToTodos() {
      if (!plan) return;
      const { overdueItems, todayItems } = computePlanStats(plan, studied, today);
      void addTodos([...overdueItems, ...todayItems], today);
    },
  };
  const busy: PlanBusy = { launching, isAddingTodos };
  return {
    actions,
    busy,
    /** Props for `StudyModePicker`. */
    pickerProps: { item: null, ...material, onClose: () => setMaterial(null) },
  };
}
