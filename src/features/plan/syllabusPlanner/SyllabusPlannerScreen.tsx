import { startTransition, useDeferredValue, useState } from 'react';
import { ScrollView, Text, View } from 'react-native';
import { useSyllabus } from '../../../syllabus/useSyllabus';
import { useCreateSyllabusPlanMutation } from '../../../api/syllabusPlanApi';
import type { SyllabusPlan } from '../../../api/shapes/study';
import { dialog } from '../../../core/dialog';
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
import { LivePlan, LOST_WITH_PLAN } from './LivePlan';
import { PlanWizard } from './PlanWizard';
import { useFreshPlan } from './useFreshPlan';
import { useOneAtATime } from '../../../core/useOneAtATime';
import { useReportFailure } from '../../../core/useReportFailure';

/** The user's syllabus plan, or the wizard that creates one. */
export function SyllabusPlannerScreen() {
  useTrackOnMount('syllabus_planner_open');
  const paddingBottom = useSpaceBelow();
  const { ref, onScroll, lazyCtx } = useLazyScroll();
  const { loaded, hasFailed, error, isFetching, today, refetch } = usePlan();
  const syllabus = useSyllabus();
  // Undefined until the chosen exam's syllabus has loaded.
  const { categories } = syllabus;

  const { toast, showToast } = useToast(2600);
  const [create, creation] = useCreateSyllabusPlanMutation();
  const fetchPlan = useFreshPlan();
  const { isRunning: isCreating, run } = useOneAtATime();
  const reportFailure = useReportFailure();
  const [isReplanning, setReplanning] = useState(false);
  const isPlanning = isReplanning || !loaded?.plan;
  // Deferred: the screen opens before it renders a plan of thousands of chapters, and taps are handled in
  // between.
  const isOpen = useDeferredValue(loaded !== null, false);

  const createPlan = (plan: SyllabusPlan) =>
    run(async () => {
      const refused = "Couldn't save the plan";
      const showFailure = (reason: NonNullable<typeof error>) =>
        reportFailure(reason, refused, () => showToast(failureMessage(reason, refused), 'error'));
      // A try in doubt may have arrived: an existing plan is then the one just created.
      const isSecondTry = creation.error && isInDoubt(creation.error);
      if (!loaded?.plan && !isSecondTry) {
        // The cached answer may be outdated: another phone may have created a plan since.
        const fresh = await fetchPlan();
        if (!fresh) return;
        if (fresh.error) return showFailure(fresh.error);
        if (fresh.plan) return showToast('There is a plan already, made on another device.');
      }
      const answer = await create(plan);
      if (answer.error) return showFailure(answer.error);
      setReplanning(false);
      showToast('Your plan is live. Start with today.');
    });

  const confirmReplacing = (plan: SyllabusPlan) =>
    dialog.confirm({
      title: 'Replace your current plan?',
      message: LOST_WITH_PLAN,
      confirmLabel: 'Replace',
      variant: 'danger',
      onConfirm: () => void createPlan(plan),
    });

  const load = () => Promise.all([refetch(), !categories && syllabus.refetch()]);
  const refreshControl = useRefreshControl(load);

  const loadFailure = (reason: typeof error) => (
    <LoadFailed message={failureMessage(reason)} onRetry={() => void load()} />
  );

  function body() {
    if (hasFailed && !isFetching) return loadFailure(error);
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
          // A transition, as unmounting a long plan would block the next tap.
          openWizard={() => startTransition(() => setReplanning(true))}
        />
      );
    }
    if (!categories)
      return syllabus.isError ? loadFailure(syllabus.error) : <SkeletonList rows={3} />;
    return (
      <PlanWizard
        // Remounted on a new day: the start date that was today's must not look like a chosen one in the past.
        key={today}
        categories={categories}
        ticks={ticks}
        today={today}
        isCreating={isCreating}
        onCreate={(newPlan) => (plan ? confirmReplacing : createPlan)(newPlan)}
        onClose={plan ? () => setReplanning(false) : undefined}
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
        // Wizard and plan each start at the top.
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
