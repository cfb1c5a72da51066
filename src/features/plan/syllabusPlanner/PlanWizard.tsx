import { startTransition, useEffect, useState } from 'react';
import { Text, View } from 'react-native';
import type { CategoryTree } from '../../../api/shapes/auth';
import type { StudyProgressItem, SyllabusPlan } from '../../../api/shapes/study';
import { afterFrame } from '../../../core/afterFrame';
import { dialog } from '../../../core/dialog';
import { useBackStep } from '../../../core/navigation/useBackStep';
import { useStored } from '../../../core/useStored';
import { buildStudiedSet } from '../../../syllabus/plan/planUnits';
import { GradientTile } from '../../../ui/GradientTile';
import { DrawnIcon, featherIcon, Icon, type IconComponent } from '../../../ui/icons';
import { PillButton } from '../../../ui/PillButton';
import { WideButton } from '../../../ui/WideButton';
import { DRAFT_KEY, readDraft, type SyllabusPlannerDraft } from './plannerDraft';
import { AvailabilityStep } from './wizard/AvailabilityStep';
import { checkPlan, planOfDraft, type Syllabus } from './wizard/draftPlan';
import { normaliseDraft, subjectsOf } from './wizard/planSubjects';
import { LAST_STEP, StepBar } from './wizard/StepBar';
import { StyleStep } from './wizard/StyleStep';
import { TimelineStep } from './wizard/TimelineStep';

const Rocket: IconComponent = (look) => (
  <DrawnIcon
    {...look}
    path="M9 15l-3-3c1-5 5-9.500 14-9 .5 9-4 13-8 14ZM7.500 9.500H4L2.500 13 6 12M14.500 16.500V20L11 21.500 12 18M5 16q-2 1.500-2 5 3.500 0 5-2"
  />
);
const Next = featherIcon('arrow-right');
const BackIcon = featherIcon('chevron-left');

export interface PlanWizardProps {
  categories: CategoryTree['categories'];
  ticks: StudyProgressItem[];
  today: string;
  /** The plan is being saved. */
  isCreating: boolean;
  onCreate: (plan: SyllabusPlan) => void;
  /** Returns to the existing plan; absent when there is none. */
  onClose?: () => void;
  /** Called when another step is shown, so that the screen can scroll to its top. */
  onStep?: () => void;
}

// Separate hooks, because the compiler memoises what a hook returns: processing thousands of subtopics is slow.
function useWizardSyllabus({ categories, ticks, today }: Omit<Syllabus, 'studied' | 'subjects'>) {
  'use memo';
  const studied = buildStudiedSet(ticks);
  const subjects = subjectsOf(categories, studied);
  return { categories, ticks, today, studied, subjects };
}

const DEBOUNCE_MS = 250;

/** Debounced, as generating a plan between two taps would delay the second one. */
function usePlanOfDraft(draft: SyllabusPlannerDraft, syllabus: Syllabus) {
  'use memo';
  const [debounced, setDebounced] = useState<SyllabusPlannerDraft | null>(null);
  useEffect(() => {
    const timer = setTimeout(() => startTransition(() => setDebounced(draft)), DEBOUNCE_MS);
    return () => clearTimeout(timer);
  }, [draft]);
  return debounced && planOfDraft(debounced, syllabus);
}

/** Creates a syllabus plan in three steps. The choices are kept for the next visit. */
export function PlanWizard({
  categories,
  ticks,
  today,
  isCreating,
  onCreate,
  onClose,
  onStep,
}: PlanWizardProps) {
  'use memo';
  const syllabus = useWizardSyllabus({ categories, ticks, today });
  const { subjects } = syllabus;
  const [draft, setDraft] = useStored(
    DRAFT_KEY,
    (stored) => normaliseDraft(subjects, readDraft(stored, today)),
    JSON.stringify,
  );
  const generated = usePlanOfDraft(draft, syllabus);

  const [step, setStep] = useState(1);
  function showStep(next: number) {
    setStep(next);
    onStep?.();
  }
  const goBack = () => showStep(step - 1);
  useBackStep(step > 1 ? goBack : (onClose ?? null));

  const [isStarting, setStarting] = useState(false);
  const isSaving = isStarting || isCreating;
  function start() {
    setStarting(true);
    // Lets the button show "Saving…" first: a large plan takes a while to generate and send.
    afterFrame(() => {
      setStarting(false);
      // Generated again from the current choices: `generated` may lag behind.
      const outcome = checkPlan(planOfDraft(draft, syllabus), today);
      if ('plan' in outcome) onCreate(outcome.plan);
      else dialog.alert(outcome.objection.title, outcome.objection.message);
    });
  }

  const Step = [TimelineStep, StyleStep, AvailabilityStep][step - 1]!;
  return (
    <View className="gap-4">
      {onClose && (
        <View className="flex-row">
          <PillButton label="Back to my current plan" icon={BackIcon} onPress={onClose} />
        </View>
      )}
      <View className="flex-row items-center gap-3">
        <GradientTile>
          <Icon name="target" size={22} color="#ffffff" />
        </GradientTile>
        <View className="flex-1">
          <Text accessibilityRole="header" className="text-lg/7 font-bold text-text-strong">
            Plan your syllabus
          </Text>
          <Text className="text-sm/5 text-secondary">
            Tell us when you want to finish. We&apos;ll tell you what to study each day.
          </Text>
        </View>
      </View>
      <StepBar step={step} onOpen={showStep} />
      <Step
        draft={draft}
        setDraft={setDraft}
        choose={(choice) => setDraft((current) => ({ ...current, ...choice }))}
        subjects={subjects}
        generated={generated}
        today={today}
      />
      <View className="flex-row items-center gap-3">
        <PillButton label="Back" disabled={step === 1} onPress={goBack} />
        {/* The key gives each step its own button: else Enter, held down on "Next", would start the plan. */}
        <View key={step} className="flex-1">
          {step < LAST_STEP ? (
            <WideButton isFilled icon={Next} label="Next" onPress={() => showStep(step + 1)} />
          ) : (
            <WideButton
              isFilled
              icon={Rocket}
              label={isSaving ? 'Saving…' : 'Start plan'}
              busy={isSaving}
              disabled={!generated?.preview?.items.length}
              onPress={start}
            />
          )}
        </View>
      </View>
    </View>
  );
}
