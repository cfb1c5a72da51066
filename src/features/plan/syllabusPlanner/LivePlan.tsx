import { useDeferredValue } from 'react';
import type { CategoryTree } from '../../../api/shapes/auth';
import type { StudyProgressItem, SyllabusPlan } from '../../../api/shapes/study';
import { useDeleteSyllabusPlanMutation } from '../../../api/syllabusPlanApi';
import { dialog } from '../../../core/dialog';
import { notDoneMessage } from '../../../core/requests/failureMessage';
import { useStableCallbacks } from '../../../core/useStableCallbacks';
import { useStored } from '../../../core/useStored';
import { changeSignature, hasNewChange } from '../../../syllabus/plan/syncPlan';
import { useStudied } from '../../../syllabus/plan/useStudied';
import { usePlanActions } from '../../../syllabus/planActions/usePlanActions';
import { StudyModePicker } from '../../../syllabus/StudyModePicker';
import type { ShowToast } from '../../../ui/Toast';
import { PlanDashboard } from './PlanDashboard';
import type { PlannerActions } from './plannerActions';
import { usePlanFigures } from './usePlanFigures';
import { usePlanUpdates } from './usePlanUpdates';

interface LivePlanProps {
  plan: SyllabusPlan;
  ticks: StudyProgressItem[];
  today: string;
  /** Undefined until loaded. */
  categories: CategoryTree['categories'] | undefined;
  showToast: ShowToast;
  openWizard: () => void;
}

/** For the dialogs before a plan is deleted or replaced. */
export const LOST_WITH_PLAN =
  'Its schedule and its track record are deleted. Your study progress (the ticks) stays.';

const storedText = (stored: string | null) => stored ?? '';

/** The dashboard of an existing plan, with the actions behind its buttons. */
export function LivePlan(props: LivePlanProps) {
  'use memo'; // Plans can have thousands of chapters.
  const { ticks, today, categories, showToast, openWizard } = props;
  // A rebalance moves all chapters: the new plan renders in the background.
  const plan = useDeferredValue(props.plan);
  const studied = useStudied(ticks);
  const figures = usePlanFigures(plan, ticks, categories, today);
  const [ignored, ignore] = useStored('pl-syllabus-planner-dismissed-v1', storedText);

  const [deletePlan] = useDeleteSyllabusPlanMutation();
  const { isUpdating, rebalance, extend, sync } = usePlanUpdates(showToast);
  const {
    actions: planActions,
    busy,
    pickerProps,
  } = usePlanActions({ plan, studied, today, categories }, (how, _title, message) =>
    showToast(message, how === 'error' ? 'error' : undefined),
  );

  const actions = useStableCallbacks<PlannerActions>({
    ...planActions,
    rebalanceNow: () => void rebalance(),
    extendDeadline: (days) => void extend(days),
    applySyllabusUpdate: () => void (categories && sync(categories)),
    ignoreSyllabusChange: () => ignore(changeSignature(figures.sync)),
    openWizard: () =>
      categories ? openWizard() : showToast("The syllabus hasn't loaded yet.", 'error'),
    deletePlan: () =>
      dialog.confirm({
        title: 'Delete this plan?',
        message: LOST_WITH_PLAN,
        confirmLabel: 'Delete',
        variant: 'danger',
        async onConfirm() {
          const { error } = await deletePlan();
          if (error) showToast(notDoneMessage(error, "Couldn't delete the plan"), 'error');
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
        showsSyllabusChange={hasNewChange(figures.sync, ignored)}
        actions={actions}
        busy={{ ...busy, isUpdating }}
      />
      <StudyModePicker {...pickerProps} />
    </>
  );
}
