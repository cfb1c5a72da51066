import Gauge from 'lucide-react-native/icons/gauge';
import { startTransition, useEffect, useState, type Ref } from 'react';
import { Text, useWindowDimensions, View } from 'react-native';
import type { ProfileAnswers } from '../../../api/shapes/profile';
import { afterFrame } from '../../../core/afterFrame';
import { navigateTo } from '../../../core/navigation/navigationRef';
import { PlanProgressCard } from '../../../syllabus/planProgress/PlanProgressCard';
import { usePlanProgressReady } from '../../../syllabus/planProgress/usePlanProgressReady';
import { CardPlaceholder } from '../../../ui/CardPlaceholder';
import { Brain, featherIcon } from '../../../ui/icons';
import { LazySection } from '../../../ui/lazySections';
import { tints, useTintInk } from '../../../ui/theme';
import type { AnswerOf } from '../../../ui/WhenLoaded';
import { useDrawnPartCount } from '../../../ui/useDrawnPartCount';
import { useReadinessReady } from './cards/examReadiness';
import { ExamReadinessCard } from './cards/ExamReadinessCard';
import { GoalMilestonesCard } from './cards/GoalMilestonesCard';
import { MemoryStrengthCard } from './cards/MemoryStrengthCard';
import { PacingInsightsCard } from './cards/PacingInsightsCard';
import { PerformanceHeatmapCard } from './cards/PerformanceHeatmapCard';
import { SyllabusCoverageCard } from './cards/SyllabusCoverageCard';
import { useCoverage } from './cards/useCoverage';
import { useHeatmapReady } from './cards/useHeatmap';
import { useMemoryStrengthReady } from './cards/useMemoryStrength';
import { usePacingInsights } from './cards/usePacingInsights';
import { useGoalMilestonesReady } from './cards/useWeekReport';
import { StudyReportBody, type StudyReportHandle } from './report/StudyReportBody';
import { Section, type SectionProps } from './Section';
import { SectionErrorBoundary } from './SectionErrorBoundary';
import { toneColors } from './tones';

const Trend = featherIcon('trending-up');
const Target = featherIcon('target');
const Bookmark = featherIcon('bookmark');
const Grid = featherIcon('grid');
const Calendar = featherIcon('calendar');
const Clock = featherIcon('clock');

const isSettled = ({ currentData, error, isFetching }: AnswerOf<unknown>) =>
  currentData !== undefined || (error !== undefined && !isFetching);

/**
 * How many of the sections may be drawn now. A hook of its own: with this `map` in the component, the compiler would
 * create all sections anew at each answer.
 */
const useDrawnSections = (sections: readonly SectionProps[]) =>
  useDrawnPartCount(
    sections.map(({ name, isReady, answers }) => ({
      name,
      isKnown: isReady || answers.every(isSettled),
    })),
  );

interface AnalysisSectionsProps {
  userId: string;
  overview: AnswerOf<ProfileAnswers['getUserStats']>;
  /** True after the first paint. */
  isEnabled: boolean;
  reportRef: Ref<StudyReportHandle>;
}

/** The sections of the profile. Each is drawn once it has something to show. */
export function AnalysisSections(props: AnalysisSectionsProps) {
  'use memo';
  const { userId, overview, isEnabled, reportRef } = props;
  const stats = overview.currentData?.stats;
  const attempted = stats?.totalQuestionsAttempted ?? 0;
  const available = stats?.totalQuestionsAvailable ?? 0;
  const accuracy = stats?.averageScore ?? 0;

  const plan = usePlanProgressReady(isEnabled);
  const coverage = useCoverage(userId, overview, plan.plan);
  const goal = useGoalMilestonesReady(attempted, isEnabled);
  const memory = useMemoryStrengthReady(isEnabled);
  const isReadinessReady = useReadinessReady({ attempted });
  const heatmap = useHeatmapReady(userId, isEnabled);
  const pacing = usePacingInsights(isEnabled);
  const { overall, topics } = pacing;
  const { height } = useWindowDimensions();

  const sections: SectionProps[] = [
    {
      name: 'analysis.plan',
      answers: plan.ready ? [plan.plan, plan.ticks] : [plan.plan],
      isReady: plan.ready,
      title: 'Plan progress',
      subtitle: 'Plan vs what you actually did',
      icon: Trend,
      accent: tints.indigo,
      label: 'plan progress',
      children: () => <PlanProgressCard onOpenPlanner={() => navigateTo('SyllabusPlanner')} />,
    },
    {
      name: 'analysis.goal',
      answers: [overview, goal.answer],
      isReady: isEnabled && goal.ready,
      title: 'Goal & milestones',
      subtitle: "This week and what's next",
      icon: Target,
      accent: tints.amber,
      label: 'goal and milestones',
      children: () => <GoalMilestonesCard lifetimeAttempted={stats && attempted} />,
    },
    {
      name: 'analysis.coverage',
      answers: coverage.answers,
      isReady: coverage.isReady,
      title: 'Syllabus coverage',
      subtitle: "How much of the pool you've covered",
      icon: Bookmark,
      accent: tints.blue,
      label: 'syllabus coverage',
      children: () => <SyllabusCoverageCard {...coverage.facts} />,
    },
    {
      name: 'analysis.memory',
      answers: [memory.answer],
      isReady: memory.ready,
      title: 'Memory strength',
      subtitle: "What's still in your head",
      icon: Brain,
      accent: tints.emerald,
      label: 'memory strength',
      minHeight: 160,
      children: () => <MemoryStrengthCard />,
    },
    {
      name: 'analysis.readiness',
      answers: [overview],
      isReady: isReadinessReady,
      title: 'Exam readiness',
      subtitle: 'Score + prediction',
      icon: Gauge,
      accent: toneColors.violet,
      label: 'exam readiness',
      minHeight: 220,
      children: () => (
        <ExamReadinessCard overallAccuracy={accuracy} attempted={attempted} available={available} />
      ),
    },
    {
      name: 'analysis.heatmap',
      answers: [heatmap.answer],
      isReady: heatmap.ready,
      title: 'Performance heatmap',
      subtitle: 'Accuracy by subject & chapter',
      icon: Grid,
      accent: tints.rose,
      label: 'the performance heatmap',
      minHeight: 260,
      children: () => <PerformanceHeatmapCard userId={userId} />,
    },
  ];
  const readyCount = useDrawnSections(sections);
  // Draws one section per frame: an answer that arrives while all are being drawn would restart the whole transition.
  const [shown, setShown] = useState(0);
  const hasMore = isEnabled && shown < readyCount;
  useEffect(() => {
    if (hasMore) return afterFrame(() => startTransition(() => setShown(shown + 1)));
  }, [hasMore, shown]);
  return (
    <>
      {sections.slice(0, shown).map((section) => (
        <ListedSection key={section.name} section={section} />
      ))}
      {shown < sections.length ? (
        <CardPlaceholder minHeight={height} />
      ) : (
        <>
          <ReportHead />
          <LazySection minHeight={420}>
            {() => (
              <SectionErrorBoundary label="the study report">
                <StudyReportBody ref={reportRef} />
              </SectionErrorBoundary>
            )}
          </LazySection>
          <Section
            name="analysis.pacing"
            answers={[pacing.answer]}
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
      )}
    </>
  );
}

/** Memoized: drawing the next section doesn't render those above it again. */
function ListedSection({ section }: { section: SectionProps }) {
  'use memo';
  return <Section {...section} />;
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
