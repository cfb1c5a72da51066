import { View } from 'react-native';
import { recordsOf } from '../../../../core/fields';
import { pluralize } from '../../../../core/pluralize';
import { useToday } from '../../../../core/useToday';
import { useReportWithFocusTime } from '../../../../organisers/useReportWithFocusTime';
import { Swatch } from '../../../../ui/chart/Swatch';
import { LazySection } from '../../../../ui/lazySections';
import { SubjectMoversCard } from '../cards/SubjectMoversCard';
import { computeSubjectMovers } from '../cards/subjectMovers';
import { AccuracyTrendChart } from '../charts/AccuracyTrendChart';
import { chartColors } from '../charts/chartShapes';
import { ConsistencyGrid } from '../charts/ConsistencyGrid';
import { FocusBarChart } from '../charts/FocusBarChart';
import { OutcomeDonut } from '../charts/OutcomeDonut';
import { SubjectOutcomeBars } from '../charts/SubjectOutcomeBars';
import { TestPerformanceChart } from '../charts/TestPerformanceChart';
import { YearHeatmap } from '../charts/YearHeatmap';
import { ActivityChartCard, AnswerLegend } from './ActivityChartCard';
import { BreakdownCard } from './BreakdownCard';
import { ChipsRow } from './ChipsRow';
import { EmptyReport } from './EmptyReport';
import { highlightsOf } from './highlights';
import { HighlightsCard } from './HighlightsCard';
import { Aside, ReportCard } from './ReportCard';
import {
  bucketsOf,
  countActive,
  figuresOf,
  hasActivity,
  subjectOutcomes,
  trendsOf,
  type ReportBasis,
  type ReportBucket,
} from './reportFigures';
import { ClipboardList } from './reportIcons';
import { isLatestPeriod, periodKey, periodWords } from './reportPeriods';
import { SubjectsCard } from './SubjectsCard';
import { SummaryTiles } from './SummaryTiles';
import { timelineGroups } from './timeline';
import { TimelineCard } from './TimelineCard';
import type { ShownReport } from './useShownReport';

interface ReportContentProps extends ShownReport {
  basis: ReportBasis;
  onOpenBucket: (key: ReportBucket['key']) => void;
  onOpenDay: (day: string) => void;
}

/** The whole report of a period. Must be a direct child of a `LazyFrame`, as its parts are lazy sections. */
export function ReportContent({
  period,
  anchor,
  report: sent,
  basis,
  onOpenBucket,
  onOpenDay,
}: ReportContentProps) {
  'use memo'; // Otherwise, choosing another period would first redraw the old report.
  const today = useToday();
  const report = useReportWithFocusTime(sent, period, anchor);
  const figures = figuresOf(report, basis);
  if (!figures) return null;

  const key = periodKey(anchor, period);
  const trends = trendsOf(report, basis, key, today);
  const isUnique = basis === 'unique';
  const head = (
    <>
      <SummaryTiles report={report} basis={basis} figures={figures} trends={trends} />
      <ChipsRow report={report} period={period} today={today} />
    </>
  );
  if (!hasActivity(report)) {
    return (
      <>
        {head}
        {report.summary?.focus && (
          <EmptyReport period={period} isLatest={isLatestPeriod(anchor, period, today)} />
        )}
      </>
    );
  }

  const buckets = bucketsOf(report, period, basis);
  const highlights = highlightsOf({ report, period, basis, buckets, trends, today });
  const outcomes = subjectOutcomes(report, basis);
  const { subjects, subjectsPrevious, days } = report;
  const moversFacts = { subjects, previous: subjectsPrevious, key, today };
  const { count: tests = 0, avgAccuracy = 0, bestPercent = 0 } = report.summary?.tests ?? {};
  const groups = timelineGroups(report.timeline, period, anchor);
  const { unit } = periodWords[period];
  const isDay = period === 'day';
  /** The key of cards with a selection, which another period resets. */
  const view = `${period} ${anchor}`;
  return (
    <>
      {head}
      {highlights.length > 0 && <HighlightsCard highlights={highlights} />}
      <LazySection minHeight={330}>
        {() => (
          <ActivityChartCard
            key={view}
            buckets={buckets}
            period={period}
            basis={basis}
            attempted={figures.attempted}
            onOpenBucket={onOpenBucket}
          />
        )}
      </LazySection>
      {figures.attempted > 0 && (
        <LazySection minHeight={290}>
          {() => (
            <ReportCard
              title={isUnique ? 'Question outcomes' : 'Answer outcomes'}
              subtitle={
                isUnique
                  ? 'Of the different questions you touched, how many you got right at least once'
                  : 'Correct vs wrong across everything you practiced'
              }
            >
              <OutcomeDonut {...figures} isUnique={isUnique} />
            </ReportCard>
          )}
        </LazySection>
      )}
      {outcomes.length > 0 && (
        <LazySection minHeight={240}>
          {() => (
            <ReportCard
              title={isUnique ? 'Questions covered by subject' : 'Correct vs wrong by subject'}
              subtitle={
                isUnique
                  ? 'Different questions per subject — red is the ones you never got right'
                  : 'Most wrong first — the chapters to send to “Wrong” practice'
              }
            >
              <SubjectOutcomeBars rows={outcomes} />
            </ReportCard>
          )}
        </LazySection>
      )}
      {tests > 0 && (
        <LazySection minHeight={290}>
          {() => (
            <ReportCard
              title="Test performance"
              icon={ClipboardList}
              aside={
                <Aside>{`${pluralize(tests, 'test')} · avg ${avgAccuracy}% · best ${bestPercent}%`}</Aside>
              }
            >
              <TestLegend />
              <TestPerformanceChart buckets={buckets} period={period} />
              <Aside>{`Bars = correct/wrong answers · line = accuracy % per ${unit}`}</Aside>
            </ReportCard>
          )}
        </LazySection>
      )}
      {(period === 'week' || period === 'month') && (
        <LazySection minHeight={150}>
          {() => (
            <ReportCard>
              <ConsistencyGrid
                report={report}
                buckets={buckets}
                period={period}
                onSelectDay={onOpenDay}
              />
            </ReportCard>
          )}
        </LazySection>
      )}
      {period === 'year' && recordsOf(days).length > 0 && (
        <LazySection minHeight={210}>
          {() => (
            <ReportCard>
              <YearHeatmap
                key={view}
                year={anchor.slice(0, 4)}
                days={days}
                isUnique={isUnique}
                onSelectDay={onOpenDay}
              />
            </ReportCard>
          )}
        </LazySection>
      )}
      {countActive(buckets) >= 2 && (
        <LazySection minHeight={240}>
          {() => (
            <ReportCard
              title="Accuracy trend"
              subtitle={`Share of answers you got right each ${unit} — higher is better`}
            >
              <AccuracyTrendChart buckets={buckets} period={period} />
            </ReportCard>
          )}
        </LazySection>
      )}
      {!isDay && buckets.some(({ focusSeconds }) => focusSeconds > 0) && (
        <LazySection minHeight={210}>
          {() => (
            <ReportCard title="Focus time" subtitle={`Time the focus timer ran each ${unit}`}>
              <FocusBarChart buckets={buckets} period={period} />
            </ReportCard>
          )}
        </LazySection>
      )}
      {computeSubjectMovers(moversFacts).hasData && (
        <LazySection minHeight={240}>
          {() => (
            <ReportCard>
              <SubjectMoversCard facts={moversFacts} period={period} />
            </ReportCard>
          )}
        </LazySection>
      )}
      {recordsOf(subjects).length > 0 && (
        <LazySection minHeight={240}>{() => <SubjectsCard subjects={subjects} />}</LazySection>
      )}
      {!isDay && (
        <LazySection minHeight={240}>
          {() => <BreakdownCard buckets={buckets} period={period} onOpenBucket={onOpenBucket} />}
        </LazySection>
      )}
      {groups.length > 0 && (
        <LazySection minHeight={320}>
          {() => <TimelineCard key={view} groups={groups} period={period} />}
        </LazySection>
      )}
    </>
  );
}

const TestLegend = () => (
  <View className="flex-row flex-wrap gap-x-3">
    <AnswerLegend isUnique={false} />
    <Swatch kind="solid" color={chartColors.accuracy} word="Accuracy %" />
  </View>
);
