import { useState } from 'react';
import type { CategoryTree } from '../../api/shapes/auth';
import type { PlanItem, SyllabusPlan } from '../../api/shapes/study';
import { dialog } from '../../core/dialog';
import type { DeckMode } from '../../questions/useDeck';
import { computePlanStats } from '../plan/planStats';
import { isUnitDone, type StudiedSet } from '../plan/planUnits';
import { materialOf, type Material } from './planMaterial';
import { useDueTodos } from './useDueTodos';
import { usePlanQuiz } from './usePlanQuiz';
import { useTick } from './useTick';

/** What can be done with the chapters of a plan, wherever they are listed. */
export interface PlanActions {
  toggleUnit: (item: PlanItem) => void;
  openUnitMaterial: (item: PlanItem) => void;
  startPlanQuiz: (items: PlanItem[], mode: DeckMode) => void;
  addTodayToTodos: () => void;
}

/** What is under way: its buttons wait. */
export interface PlanBusy {
  /** The deck that is being fetched. */
  launching: DeckMode | null;
  isAddingTodos: boolean;
}

/** Says how something went, in a dialog or in a toast. */
export type Tell = (how: 'alert' | 'success' | 'error', title: string, message: string) => void;

interface PlanInUse {
  plan: SyllabusPlan | null;
  /** What is ticked at this moment. */
  studied: StudiedSet;
  today: string;
  /** Undefined until they have come. */
  categories: CategoryTree['categories'] | undefined;
}

export function usePlanActions({ plan, studied, today, categories }: PlanInUse, tell: Tell) {
  'use memo'; // Another `busy` at each drawing would draw the lists again.
  const [material, setMaterial] = useState<Material | null>(null);
  const toggleUnit = useTick();
  const { addTodos, isAddingTodos } = useDueTodos(tell);
  const { startQuiz, launching } = usePlanQuiz();

  const actions: PlanActions = {
    toggleUnit,
    openUnitMaterial(item) {
      const title = item.subTopic || item.topic;
      if (!categories) return tell('error', title, "The syllabus hasn't loaded yet.");
      const found = materialOf(categories, item);
      if (found) setMaterial(found);
      else dialog.alert(title, 'No study material is linked to this chapter yet.');
    },
    // The lists on the screen may still hold what has just been ticked.
    startPlanQuiz: (items, mode) =>
      startQuiz(
        items.filter((item) => !isUnitDone(item, studied)),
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
    /** For the picker of study modes. */
    picked: { item: null, ...material, onClose: () => setMaterial(null) },
  };
}
