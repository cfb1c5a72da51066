import Gauge from 'lucide-react-native/icons/gauge';
import type { ReactNode, Ref } from 'react';
import { Text, View } from 'react-native';
import type { ProfileAnswers } from '../../../api/shapes/profile';
import { navigateTo } from '../../../core/navigation/navigationRef';
import { useDrawnInSight } from '../../../core/navigation/useDrawnInSight';
import { PlanProgressCard } from '../../../syllabus/planProgress/PlanProgressCard';
import { usePlanProgressReady } from '../../../syllabus/planProgress/usePlanProgressReady';
import { Brain, featherIcon, type IconComponent } from '../../../ui/icons';
import { LazySection } from '../../../ui/lazySections';
import { tints, useTintInk } from '../../../ui/theme';
import { useReadinessReady } from './cards/examReadiness';
import { ExamReadinessCard } from './cards/ExamReadinessCard';
import { GoalMilestonesCard } from './cards/GoalMilestonesCard';
import { MemoryStrengthCard } from './cards/MemoryStrengthCard';
import { PacingInsightsCard } from './cards/PacingInsightsCard';
import { PerformanceHeatmapCard } from './cards/PerformanceHeatmapCard';
import { SyllabusCoverageCard } from './cards/SyllabusCoverageCard';
import { useHeatmapReady } from './cards/useHeatmap';
import { useMemoryStrengthReady } from './cards/useMemoryStrength';
import { usePacingInsights } from './cards/usePacingInsights';
import { useGoalMilestonesReady } from './cards/useWeekReport';
import { StudyReportBody, type StudyReportHandle } from './report/StudyReportBody';
import { SectionCard } from './SectionCard';
import { SectionErrorBoundary } from './SectionErrorBoundary';
import { toneColors } from './tones';

const Trend = featherIcon('trending-up');
const Target = featherIcon('target');
const Bookmark = featherIcon('bookmark');
const Grid = featherIcon('grid');
const Calendar = featherIcon('calendar');
const Clock = featherIcon('clock');

interface SectionProps {
  /** There is something to show. */
  isReady: boolean;
  title: string;
  subtitle: string;
  icon: IconComponent;
  accent: string;
  /** What can't be drawn, when it can't. */
  label: string;
  /** Of a card that is drawn only when it is near: about as high as it will be. */
  minHeight?: number;
  children: () => ReactNode;
}

function Section({ isReady, label, minHeight, children, ...frame }: SectionProps) {
  // Several answers come at once: their cards are drawn bit by bit.
  const isShown = useDrawnInSight(isReady);
  if (!isShown) return null;
  const draw = () => <SectionErrorBoundary label={label}>{children()}</SectionErrorBoundary>;
  return (
    <SectionCard {...frame}>
      {minHeight ? <LazySection minHeight={minHeight}>{draw}</LazySection> : draw()}
    </SectionCard>
  );
}

interface AnalysisSectionsProps {
  userId: string;
  /** Absent until they have come. */
  stats: ProfileAnswers['getUserStats']['stats'];
  /** From the first paint on. */
  isEnabled: boolean;
  reportRef: Ref<StudyReportHandle>;
}

/** Each shows once there is something to show in it. */
export function AnalysisSections({ userId, stats, isEnabled, reportRef }: AnalysisSectionsProps) {
  'use memo';
  const attempted = stats?.totalQuestionsAttempted ?? 0;
  const available = stats?.totalQuestionsAvailable ?? 0;
  const accuracy = stats?.averageScore ?? 0;

  const plan = usePlanProgressReady(isEnabled);
  const goal = useGoalMilestonesReady(attempted, isEnabled);
  const memory = useMemoryStrengthReady(isEnabled);
  const isReadinessReady = useReadinessReady({ attempted });
  const heatmap = useHeatmapReady(userId, isEnabled);
  const { overall, topics } = usePacingInsights(isEnabled);
  return (
    <>
      <Section
        isReady={plan.ready}
        title="Plan progress"
        subtitle="Plan vs what you actually did"
        icon={Trend}
        accent={tints.indigo}
        label="plan progress"
      >
        {() => <PlanProgressCard onOpenPlanner={() => navigateTo('SyllabusPlanner')} />}
      </Section>
      <Section
        isReady={isEnabled && goal.ready}
        title="Goal & milestones"
        subtitle="This week and what's next"
        icon={Target}
        accent={tints.amber}
        label="goal and milestones"
      >
        {() => <GoalMilestonesCard lifetimeAttempted={stats && attempted} />}
      </Section>
      <Section
        isReady={available > 0}
        title="Syllabus coverage"
        subtitle="How much of the pool you've covered"
        icon={Bookmark}
        accent={tints.blue}
        label="syllabus coverage"
      >
        {() => (
          <SyllabusCoverageCard
            attempted={attempted}
            available={available}
            coveredLast30={stats?.coveredLast30}
            windowDays={stats?.coverageWindowDays || 30}
          />
        )}
      </Section>
      <Section
        isReady={memory.ready}
        title="Memory strength"
        subtitle="What's still in your head"
        icon={Brain}
        accent={tints.emerald}
        label="memory strength"
        minHeight={160}
      >
        {() => <MemoryStrengthCard />}
      </Section>
      <Section
        isReady={isReadinessReady}
        title="Exam readiness"
        subtitle="Score + prediction"
        icon={Gauge}
        accent={toneColors.violet}
        label="exam readiness"
        minHeight={220}
      >
        {() => (
          <ExamReadinessCard
            overallAccuracy={accuracy}
            attempted={attempted}
            available={available}
          />
        )}
      </Section>
      <Section
        isReady={heatmap.ready}
        title="Performance heatmap"
        subtitle="Accuracy by subject & chapter"
        icon={Grid}
        accent={tints.rose}
        label="the performance heatmap"
        minHeight={260}
      >
        {() => <PerformanceHeatmapCard userId={userId} />}
      </Section>
      <ReportHead />
      {/* The heaviest of all: until the sections above it show, it lies near the top. */}
      {isEnabled ? (
        <LazySection minHeight={420}>
          {() => (
            <SectionErrorBoundary label="the study report">
              <StudyReportBody ref={reportRef} />
            </SectionErrorBoundary>
          )}
        </LazySection>
      ) : (
        <View style={{ height: 420 }} />
      )}
      <Section
        isReady={overall !== null && topics.length > 0}
        title="Pacing"
        subtitle="Avg time per question"
        icon={Clock}
        accent={tints.amber}
        label="the pacing insights"
        minHeight={200}
      >
        {() => overall && <PacingInsightsCard overall={overall} topics={topics} />}
      </Section>
    </>
  );
}

function ReportHead() {
  const ink = useTintInk()(tints.indigo);
  return (
    <View className="flex-row items-center gap-2 pt-2">
      <Calendar size={18} color={ink} />
      <Text accessibilityRole="header" className="text-lg/7 font-bold text-text-strong">
        Study Report
      </Text>
    </View>
  );
}
