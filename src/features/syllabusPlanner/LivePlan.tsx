/*
 * Draws the dashboard of one syllabus plan and carries out what its buttons ask for. The ticks
 * become a set of studied units, and plan, ticks, syllabus and day become the figures; both go
 * down to the dashboard with a single object of actions. The actions hand the work to the hooks
 * for ticking, updates, to-dos and quizzes, or open a dialog. Until the syllabus has come, those
 * that need it say so or do nothing.
 */
import { useState } from 'react';
import type { CategoryTree } from '../../api/shapes/auth';
import type { StudyProgressItem, SyllabusPlan } from '../../api/shapes/study';
import { useDeleteSyllabusPlanMutation } from '../../api/syllabusPlanApi';
import { dialog } from '../../core/dialog';
import { useStored } from '../../core/useStored';
import { computePlanStats } from '../../syllabus/plan/planStats';
import { buildStudiedSet, isUnitDone } from '../../syllabus/plan/planUnits';
import { changeSignature } from '../../syllabus/plan/syncPlan';
import { StudyModePicker } from '../../syllabus/StudyModePicker';
import type { ShowToast } from '../../ui/Toast';
import { PlanDashboard } from './PlanDashboard';
import { materialOf, type Material } from './planMaterial';
import type { PlannerActions } from './plannerActions';
import { useDueTodos } from './useDueTodos';
import { usePlanFigures } from './usePlanFigures';
import { usePlanQuiz } from './usePlanQuiz';
import { usePlanUpdates } from './usePlanUpdates';
import { useStable } from './useStable';
import { useTick } from './useTick';

interface LivePlanProps {
  plan: SyllabusPlan;
  ticks: StudyProgressItem[];
  today: string;
  /** Undefined until they have come. */
  categories: CategoryTree['categories'] | undefined;
  showToast: ShowToast;
  openWizard: () => void;
}

const storedText = (stored: string | null) => stored ?? '';

/** A plan, and all that can be done with it. */
export function LivePlan({ plan, ticks, today, categories, showToast, openWizard }: LivePlanProps) {
  'use memo'; // Of thousands of chapters.
  // Follows the ticks at once, whereas the figures wait for a short rest. The quiz and to-do
  // actions use this set, so they don't act on an outdated list.
  const studied = useStudied(ticks);
  const figures = usePlanFigures(plan, ticks, categories, today);
  // Stands for the pending syllabus change. Ignoring stores this text, so the notice stays hidden
  // until a change with another signature comes up.
  const signature = changeSignature(figures.sync);
  const [ignored, ignore] = useStored('pl-syllabus-planner-dismissed-v1', storedText);
  // Null while nothing is to be picked: spreading null adds no props, so the picker keeps its
  // item={null}.
  const [material, setMaterial] = useState<Material | null>(null);

  const toggleUnit = useTick();
  const [deletePlan] = useDeleteSyllabusPlanMutation();
  const { isUpdating, rebalance, extend, sync } = usePlanUpdates(showToast);
  const { addTodos, isAddingTodos } = useDueTodos(showToast);
  const { startQuiz, launching } = usePlanQuiz();

  const tellOfSyllabus = () => showToast("The syllabus hasn't loaded yet.", 'error');
  const actions = useStable<PlannerActions>({
    toggleUnit,
    openUnitMaterial(item) {
      // A syllabus that hasn't come and a chapter without material are different answers: the
      // first gives a toast, the second an alert.
      if (!categories) return tellOfSyllabus();
      const found = materialOf(categories, item);
      if (found) setMaterial(found);
      else {
        // An item without a subtopic stands for the whole chapter and is named by its topic.
        const title = item.subTopic || item.topic;
        dialog.alert(title, 'No study material is linked to this chapter yet.');
      }
    },
    // The lists on the screen may still hold what has just been ticked.
    startPlanQuiz: (items, mode) =>
      startQuiz(
        items.filter((item) => !isUnitDone(item, studied)),
        mode,
      ),
    addTodayToTodos() {
      // Worked out on each press from the live set, not taken from the figures. Missed items go
      // first because addTodos cuts the end of a long list.
      const { overdueItems, todayItems } = computePlanStats(plan, studied, today);
      void addTodos([...overdueItems, ...todayItems], today);
    },
    rebalanceNow: () => void rebalance(),
    extendDeadline: (days) => void extend(days),
    // Does nothing while the syllabus is undefined.
    applySyllabusUpdate: () => void (categories && sync(categories)),
    ignoreSyllabusChange: () => ignore(signature),
    openWizard: () => (categories ? openWizard() : tellOfSyllabus()),
    deletePlan: () =>
      dialog.confirm({
        title: 'Delete this plan?',
        message: 'Your study progress (the ticks) stays. Only the schedule is removed.',
        confirmLabel: 'Delete',
        variant: 'danger',
        async onConfirm() {
          // A failed request comes back as `error`, which decides between the two toasts. The
          // dialog's own text promises that the ticks stay, so this may remove only the schedule.
          const { error } = await deletePlan();
          if (error) showToast("Couldn't delete the plan", 'error');
          else showToast('Plan deleted');
        },
      }),
  });

  return (
    <>
      <PlanDashboard
        plan={plan}
        figures={figures}
        studied={studied}
        showsSyllabusChange={figures.sync.hasChanges && signature !== ignored}
        actions={actions}
        busy={{ launching, isUpdating, isAddingTodos }}
      />
      <StudyModePicker item={null} {...material} onClose={() => setMaterial(null)} />
    </>
  );
}

/**
 * A hook of its own, so that the set can be kept for as long as `ticks` is the same array,
 * whatever else in LivePlan changes.
 */
function useStudied(ticks: StudyProgressItem[]) {
  'use memo';
  return buildStudiedSet(ticks);
}
