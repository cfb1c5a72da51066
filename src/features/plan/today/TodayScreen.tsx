import { useDeferredValue } from 'react';
import { View } from 'react-native';
import type { StudyProgressItem } from '../../../api/shapes/study';
import { dialog } from '../../../core/dialog';
import { listOf, trimmedText } from '../../../core/fields';
import { navigateTo } from '../../../core/navigation/navigationRef';
import { useDeferredUntilFocused } from '../../../core/navigation/useDeferredUntilFocused';
import { useCurrentUser, useDataName, useOwnerKey } from '../../../core/session/useCurrentUser';
import { useTrackOnMount } from '../../../core/telemetry/analytics';
import { useNow } from '../../../core/useNow';
import { useStableCallbacks } from '../../../core/useStableCallbacks';
import { useFlashStudy } from '../../../questions/useFlashStudy';
import { usePlan } from '../../../syllabus/plan/usePlan';
import { useStudied } from '../../../syllabus/plan/useStudied';
import { usePlanActions } from '../../../syllabus/planActions/usePlanActions';
import { PlanProgressCard } from '../../../syllabus/planProgress/PlanProgressCard';
import { StudyModePicker } from '../../../syllabus/StudyModePicker';
import { CardPlaceholder } from '../../../ui/CardPlaceholder';
import { LazySection } from '../../../ui/lazySections';
import { SectionTitle } from '../../../ui/SectionTitle';
import { nextExam } from '../countdown/examTime';
import { BuildTestCard } from './BuildTestCard';
import { DailyActivityCard } from './DailyActivityCard';
import { targetHeadline } from './dailyTarget';
import { DaysSection } from './DaysSection';
import { HabitsTodayCard } from './HabitsTodayCard';
import { ProgressAnalysisCard } from './ProgressAnalysisCard';
import { useRefetchStalePage } from './pageRefetch';
import { RevisionDueCard } from './RevisionDueCard';
import { shownTarget } from './shownTarget';
import { StudyPlanSummaryCard } from './StudyPlanSummaryCard';
import { StudyTodayCard } from './StudyTodayCard';
import { taskRows } from './taskRows';
import { TimetableTodayCard } from './TimetableTodayCard';
import { TodayColumn } from './TodayColumn';
import { TodayHeroCard } from './TodayHeroCard';
import { TodayJumpBar } from './TodayJumpBar';
import { TodayTasksCard } from './TodayTasksCard';
import type { TodayTask } from './todayTasks';
import { TodayTimeline } from './TodayTimeline';
import { TodosDueCard } from './TodosDueCard';
import { toolCounts } from './toolCounts';
import { ToolsGridCard } from './ToolsGridCard';
import { useJumps } from './useJumps';
import { useTodayAnswers, type TodayAnswers, type TodaysPlan } from './useTodayAnswers';
import { useTodayCounts } from './useTodayCounts';
import { useTodayPlan } from './useTodayPlan';
import { useTodaysSession } from './useTodaysSession';

const NOTHING_PLANNED = { total: 0, done: 0 };
const openPlanner = () => navigateTo('SyllabusPlanner');

/** The user's day on one page. It is remounted for another user or exam, so that no state is carried over. */
export function TodayScreen() {
  const key = useOwnerKey();
  // The tab responds to the tap first, then the page renders step by step, as do its cards.
  const isOpen = useDeferredUntilFocused();
  return isOpen ? <TodayPage key={key} /> : <FirstPlaceholders />;
}

function TodayPage() {
  useTrackOnMount('today_page_view');
  const plan = usePlan();
  const answers = useTodayAnswers(plan);
  // Answers arrive one by one: rendering them gives way to taps.
  const late = { planAnswer: useDeferredValue(plan), answers: useDeferredValue(answers) };
  return (
    <>
      <StalePageRefetch />
      <TodayCards {...late} ticks={plan.loaded?.ticks} />
    </>
  );
}

/** Must come before all cards: what it refetches is no longer stale when each query checks for itself. */
function StalePageRefetch() {
  useRefetchStalePage();
  return null;
}

/** Placeholders for the first cards. */
const FirstPlaceholders = () => (
  <View className="flex-1 gap-3 overflow-hidden bg-bg px-4 pt-3">
    <CardPlaceholder minHeight={370} />
    <CardPlaceholder minHeight={180} />
    <CardPlaceholder minHeight={180} />
  </View>
);

interface TodayCardsProps {
  planAnswer: TodaysPlan;
  answers: TodayAnswers;
  /** Newer than those in `planAnswer`: a tick shows at once. */
  ticks: StudyProgressItem[] | undefined;
}

/** Cards further down render when the page is scrolled near them; only then do their modules run. */
function TodayCards({ planAnswer, answers, ticks }: TodayCardsProps) {
  'use memo'; // Each answer would otherwise re-render every card.
  const { syllabus, mistakes, fading, revisions, report, countdowns, todos, missing } = answers;
  const { loaded, today, isFetching, error } = planAnswer;
  const studied = useStudied(listOf(ticks));
  const plan = useTodayPlan(loaded?.plan ?? null, listOf(ticks), today);
  const counts = useTodayCounts(answers, today);
  const exam = nextExam(countdowns.currentData?.data, useNow());

  const dataName = useDataName();
  const [userName = ''] = trimmedText(useCurrentUser()?.name).split(/\s/);
  const { isEager, jump, sectionRef, scrollProps } = useJumps();
  const { start: startSession, starting } = useTodaysSession();
  const { start: startFlashStudy, isLoading: isFlashStudyLoading } = useFlashStudy();
  const { actions, busy, pickerProps } = usePlanActions(
    { plan: loaded?.plan ?? null, studied, today, categories: syllabus.currentData?.categories },
    (how, title, message) => dialog[how](title, message),
  );
  const stable = useStableCallbacks({
    ...actions,
    refetchPlan: planAnswer.refetch,
    startSession,
    startFlashStudy,
    openTask({ id, opens }: TodayTask) {
      if (id === 'flash') void startFlashStudy();
      else if (opens) navigateTo(...opens);
    },
  });
  // Leaves out the ticks: each one would re-render all cards of the plan.
  const planWithoutTicks = {
    currentData: loaded?.plan,
    isFetching,
    error,
    refetch: stable.refetchPlan,
  };
  const studyToday = plan?.studyToday ?? (loaded ? NOTHING_PLANNED : null);
  const target = shownTarget(counts, studyToday);

  return (
    <>
      <TodayColumn {...scrollProps}>
        <TodayHeroCard
          target={target}
          headline={targetHeadline({ ...target, percent: target.percent ?? 0 }, plan?.stats.status)}
          streak={answers.answeredToday?.streak ?? 0}
          plan={plan}
          userName={userName}
          examCountdown={exam}
          isKnown={loaded !== null && !missing.awaited.length && !missing.failed.length}
          onStartSession={stable.startSession}
          starting={starting}
        />
        <TodayJumpBar onJump={jump} />

        <SectionTitle>{"Today's work"}</SectionTitle>
        <StudyTodayCard
          answer={planWithoutTicks}
          plan={plan}
          studied={studied}
          actions={stable}
          busy={busy}
          onOpenPlanner={openPlanner}
        />
        <LazySection minHeight={120} eager={isEager}>
          {() => <TimetableTodayCard onOpenTimetable={() => navigateTo('Timetable')} />}
        </LazySection>

        <SectionTitle ref={sectionRef('plan')}>Your plan</SectionTitle>
        <LazySection minHeight={440} eager={isEager}>
          {() => (
            <StudyPlanSummaryCard
              answer={planWithoutTicks}
              plan={plan}
              onOpenPlanner={openPlanner}
            />
          )}
        </LazySection>

        <SectionTitle ref={sectionRef('practice')}>{'Practice & test'}</SectionTitle>
        <LazySection minHeight={400} eager={isEager}>
          {() => (
            <TodayTasksCard
              answers={[mistakes, fading, revisions, report]}
              tasks={taskRows(counts)}
              busyId={isFlashStudyLoading ? 'flash' : null}
              onTaskAction={stable.openTask}
            />
          )}
        </LazySection>
        <LazySection minHeight={500} eager={isEager}>
          {() => <BuildTestCard syllabus={syllabus} dataName={dataName} />}
        </LazySection>
        <LazySection minHeight={150} eager={isEager}>
          {() => <RevisionDueCard revisions={revisions} />}
        </LazySection>

        <SectionTitle ref={sectionRef('track')}>Stay on track</SectionTitle>
        <LazySection minHeight={150} eager={isEager}>
          {() => <TodosDueCard todos={todos} plan={plan} onOpenTodos={() => navigateTo('Todo')} />}
        </LazySection>
        <LazySection minHeight={150} eager={isEager}>
          {() => <HabitsTodayCard onOpenHabits={() => navigateTo('HabitTracker')} />}
        </LazySection>

        <SectionTitle ref={sectionRef('progress')}>Your progress</SectionTitle>
        <LazySection minHeight={390} eager={isEager}>
          {() => <PlanProgressCard framed onOpenPlanner={openPlanner} />}
        </LazySection>
        <DaysSection minHeight={180} eager={isEager} plan={planAnswer}>
          {(answered) => (
            <DailyActivityCard answered={answered} answeredToday={answers.answeredToday} />
          )}
        </DaysSection>
        <DaysSection minHeight={260} eager={isEager} plan={planAnswer}>
          {(answered) => (
            <ProgressAnalysisCard
              answered={answered}
              report={report}
              answeredToday={answers.answeredToday}
              onOpenReport={() => navigateTo('StudyReport')}
            />
          )}
        </DaysSection>
        <DaysSection minHeight={160} eager={isEager} plan={planAnswer}>
          {(answered) => (
            <TodayTimeline
              answered={answered}
              planAnswer={planWithoutTicks}
              plan={plan}
              today={today}
              onOpenPlanner={openPlanner}
            />
          )}
        </DaysSection>
        <View ref={sectionRef('tools')}>
          <ToolsGridCard
            counts={toolCounts(counts)}
            isFlashStudyBusy={isFlashStudyLoading}
            onFlashStudy={stable.startFlashStudy}
          />
        </View>
      </TodayColumn>
      <StudyModePicker {...pickerProps} />
    </>
  );
}
