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
import { settle, subjectsOf } from './wizard/planSubjects';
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
  /** While the plan is being saved. */
  isCreating: boolean;
  onCreate: (plan: SyllabusPlan) => void;
  /** Back to the plan that there is already; absent when there is none. */
  onClose?: () => void;
  /** Another step is shown, which is to be read from its top. */
  onStep?: () => void;
}

// Hooks of their own, for thousands of subtopics take long: the compiler keeps what a hook gives.
function useSyllabus({ categories, ticks, today }: Omit<Syllabus, 'studied' | 'subjects'>) {
  'use memo';
  const studied = buildStudiedSet(ticks);
  const subjects = subjectsOf(categories, studied);
  return { categories, ticks, today, studied, subjects };
}

const REST_MS = 250;

/** Once the finger rests: between two taps it would hold up the second. */
function usePlanOfDraft(draft: SyllabusPlannerDraft, syllabus: Syllabus) {
  'use memo';
  const [rested, setRested] = useState<SyllabusPlannerDraft | null>(null);
  useEffect(() => {
    const timer = setTimeout(() => startTransition(() => setRested(draft)), REST_MS);
    return () => clearTimeout(timer);
  }, [draft]);
  return rested && planOfDraft(rested, syllabus);
}

/** Makes a plan of the syllabus in three steps. Its choices are found again the next time. */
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
  const syllabus = useSyllabus({ categories, ticks, today });
  const { subjects } = syllabus;
  const [draft, setDraft] = useStored(
    DRAFT_KEY,
    (stored) => settle(subjects, readDraft(stored, today)),
    JSON.stringify,
  );
  const made = usePlanOfDraft(draft, syllabus);

  const [step, setStep] = useState(1);
  function open(next: number) {
    setStep(next);
    onStep?.();
  }
  const goBack = () => open(step - 1);
  useBackStep(step > 1 ? goBack : (onClose ?? null));

  const [isStarting, setStarting] = useState(false);
  const isSaving = isStarting || isCreating;
  function start() {
    setStarting(true);
    // The button says so first: a large plan takes a while to be made and sent.
    afterFrame(() => {
      setStarting(false);
      // Of the choices on the screen: the plan that is shown may still be that of the last ones.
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
      <StepBar step={step} onOpen={open} />
      <Step
        draft={draft}
        setDraft={setDraft}
        choose={(choice) => setDraft((held) => ({ ...held, ...choice }))}
        subjects={subjects}
        made={made}
        today={today}
      />
      <View className="flex-row items-center gap-3">
        <PillButton label="Back" disabled={step === 1} onPress={goBack} />
        {/* A button for each step: the second tap on a slow "Next" would else start the plan. */}
        <View key={step} className="flex-1">
          {step < LAST_STEP ? (
            <WideButton isFilled icon={Next} label="Next" onPress={() => open(step + 1)} />
          ) : (
            <WideButton
              isFilled
              icon={Rocket}
              label={isSaving ? 'Saving…' : 'Start plan'}
              busy={isSaving}
              disabled={!made?.preview?.items.length}
              onPress={start}
            />
          )}
        </View>
      </View>
    </View>
  );
}
