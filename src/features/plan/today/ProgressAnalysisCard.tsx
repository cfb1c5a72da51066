/*
 * Puts the day's figures and the week's chart into one card, although they come from two separate
 * requests. The outer WhenKnown stands in for the whole card while neither answer is there; after
 * that, each part waits for its own answer inside the card.
 */
import type { ProfileAnswers } from '../../../api/shapes/profile';
import type { ReportAnswers } from '../../../api/shapes/study';
import type { AnsweredToday } from '../../../questions/answeredToday';
import { featherIcon } from '../../../ui/icons';
import { tints } from '../../../ui/theme';
import { latestDays } from './answeredLately';
import { DayFigures } from './DayFigures';
import { TodayCard } from './TodayCard';
import { WeekChart } from './WeekChart';
import { WhenKnown } from './WhenKnown';
import type { AnswerOf } from '../../../ui/WhenLoaded';

/**
 * Shared by the waiting state and the finished card, so that the heading stays the same when one
 * replaces the other.
 */
const head = {
  icon: featherIcon('bar-chart-2'),
  tint: tints.indigo,
  title: 'Progress analysis',
};

interface ProgressAnalysisCardProps {
  /** The answer counts of each day, the oldest first. */
  answered: AnswerOf<ProfileAnswers['getDailyTestProgress']>;
  report: AnswerOf<ReportAnswers['getStudyReport']>;
  answeredToday: AnsweredToday | null;
  onOpenReport: () => void;
}

/** Today's figures, and a chart of the last 7 days. */
export function ProgressAnalysisCard({
  answered,
  report,
  answeredToday,
  onOpenReport,
}: ProgressAnalysisCardProps) {
  // With neither answer in, the outer WhenKnown gets both to wait for. As soon as one has data it
  // gets an empty list, and the slower part is left to its own inner WhenKnown, whose smaller
  // minHeight keeps room for that part alone.
  const answers = [report, answered];
  // Report and chart are each worth seeing without the other.
  const isAnyKnown = answers.some(({ currentData }) => currentData !== undefined);
  return (
    <WhenKnown answers={isAnyKnown ? [] : answers} head={head} minHeight={260}>
      {() => (
        <TodayCard {...head} link="Full report" onOpen={onOpenReport}>
          <WhenKnown answers={[report]} minHeight={72}>
            {() => <DayFigures report={report.currentData?.data} answeredToday={answeredToday} />}
          </WhenKnown>
          <WhenKnown answers={[answered]} minHeight={136}>
            {() => <WeekChart days={latestDays(answered.currentData?.data, 7)} />}
          </WhenKnown>
        </TodayCard>
      )}
    </WhenKnown>
  );
}
