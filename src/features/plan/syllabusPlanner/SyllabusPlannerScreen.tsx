import { startTransition, useDeferredValue, useState } from 'react';
import { ScrollView, Text, View } from 'react-native';
import { useSyllabus } from '../../../syllabus/useSyllabus';
import { useCreateSyllabusPlanMutation } from '../../../api/syllabusPlanApi';
import type { SyllabusPlan } from '../../../api/shapes/study';
import { failureMessage, isInDoubt } from '../../../core/requests/failureMessage';
import { useTrackOnMount } from '../../../core/telemetry/analytics';
import { useSpaceBelow } from '../../../overlays/floatingBottom';
import { ScreenToast } from '../../../overlays/ScreenToast';
import { usePlan } from '../../../syllabus/plan/usePlan';
import { CalendarCheck } from '../../../ui/icons';
import { LazyScrollProvider, useLazyScroll } from '../../../ui/lazySections';
import { LoadFailed } from '../../../ui/LoadFailed';
import { ScreenHeader } from '../../../ui/ScreenHeader';
import { SkeletonList } from '../../../ui/Skeleton';
import { useToast } from '../../../ui/Toast';
import { useRefreshControl } from '../../../ui/useRefreshControl';
import { LivePlan } from './LivePlan';
import { PlanWizard } from './PlanWizard';
import { useFreshPlan } from './useFreshPlan';
import { useOneAtATime } from '../../../core/useOneAtATime';
import { useSayNotDone } from '../../../core/useSayNotDone';

/** The user's plan for the syllabus; without one, the way to make it. */
export function SyllabusPlannerScreen() {
  useTrackOnMount('syllabus_planner_open');
  const paddingBottom = useSpaceBelow();
  const { ref, onScroll, lazyCtx } = useLazyScroll();
  const { loaded, hasFailed, error, isFetching, today, refetch } = usePlan();
  const syllabus = useSyllabus();
  // Never `data`, which is that of the last exam until the new one's has come.
  const { categories } = syllabus;

  const { toast, showToast } = useToast(2600);
  const [create, creation] = useCreateSyllabusPlanMutation();
  const askForPlan = useFreshPlan();
  const { isRunning: isCreating, run } = useOneAtATime();
  const sayNotDone = useSayNotDone();
  const [isPlanningAnew, setPlanningAnew] = useState(false);
  const isPlanning = isPlanningAnew || !loaded?.plan;
  // A plan of thousands of chapters takes a while: the screen opens first, and a tap comes between.
  const isOpen = useDeferredValue(loaded !== null, false);

  const createPlan = (plan: SyllabusPlan) =>
    run(async () => {
      const refused = "Couldn't save the plan";
      const fail = (reason: NonNullable<typeof error>) =>
        sayNotDone(reason, refused, () => showToast(failureMessage(reason, refused), 'error'));
      // The last try may have arrived without an answer: the plan that is there is then this one.
      const isSecondTry = creation.error && isInDoubt(creation.error);
      if (!loaded?.plan && !isSecondTry) {
        // That there is none may be what the phone has kept of an earlier day.
        const fresh = await askForPlan();
        if (!fresh) return;
        if (fresh.error) return fail(fresh.error);
        if (fresh.plan) return showToast('There is a plan already, made on another phone.');
      }
      const answer = await create(plan);
      if (answer.error) return fail(answer.error);
      setPlanningAnew(false);
      showToast('Your plan is live. Start with today.');
    });

  const load = () => Promise.all([refetch(), !categories && syllabus.refetch()]);
  const refreshControl = useRefreshControl(load);

  const failed = (reason: typeof error) => (
    <LoadFailed message={failureMessage(reason)} onRetry={() => void load()} />
  );

  function body() {
    if (hasFailed && !isFetching) return failed(error);
    if (!loaded || !isOpen) return <SkeletonList rows={3} />;
    const { plan, ticks } = loaded;
    if (categories && !categories.subject.length && !categories.exam.length) {
      return <Text className="py-12 text-center text-secondary">No syllabus available yet.</Text>;
    }
    if (plan && !isPlanning) {
      return (
        <LivePlan
          plan={plan}
          ticks={ticks}
          today={today}
          categories={categories}
          showToast={showToast}
          // Taking down a long plan holds up whatever is tapped meanwhile.
          openWizard={() => startTransition(() => setPlanningAnew(true))}
        />
      );
    }
    if (!categories) return syllabus.isError ? failed(syllabus.error) : <SkeletonList rows={3} />;
    return (
      <PlanWizard
        // Left open for days, it begins anew: no start that has passed meanwhile is taken for a choice.
        key={today}
        categories={categories}
        ticks={ticks}
        today={today}
        isCreating={isCreating}
        onCreate={(made) => void createPlan(made)}
        onClose={plan ? () => setPlanningAnew(false) : undefined}
        onStep={() => lazyCtx.scrollTo(0)}
      />
    );
  }

  return (
    <View className="flex-1 bg-bg">
      <ScreenHeader
        title="Syllabus Planner"
        subtitle="Pick a finish date — get a day-by-day plan"
        icon={CalendarCheck}
      />
      <ScrollView
        ref={ref}
        onScroll={onScroll}
        scrollEventThrottle={64}
        // Each begins at its top.
        key={isPlanning ? 'wizard' : 'plan'}
        keyboardShouldPersistTaps="handled"
        contentContainerClassName="px-4 pt-3"
        contentContainerStyle={{ paddingBottom }}
        refreshControl={refreshControl}
      >
        <LazyScrollProvider value={lazyCtx}>{body()}</LazyScrollProvider>
      </ScrollView>
      <ScreenToast toast={toast} />
    </View>
  );
}
