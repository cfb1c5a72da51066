/*
 * Measures the loaded plan against the ticks and answers, and lays out the result. The choice of
 * metric, view and range is held here; together with the records it goes into `useProgressModel`,
 * whose `progress` feeds the headline, chart and totals. The toggles and the custom range change
 * the choice, which leads to a new measurement. Without a plan an invitation to build one is shown
 * instead, and missing answers hold back only the part that needs them.
 */
import { useState } from 'react';
import { EmptyState } from '../../ui/EmptyState';
import { featherIcon } from '../../ui/icons';
import { LoadFailed } from '../../ui/LoadFailed';
import { Skeleton } from '../../ui/Skeleton';
import { useDebouncedTicks } from '../plan/useDebouncedTicks';
import { initialChoice, withRange, type Choice } from './choice';
import { CustomRange } from './CustomRange';
import { PlanProgressFrame } from './PlanProgressFrame';
import { ProgressHeadline } from './ProgressHeadline';
import { ChartWithReadout } from './ChartWithReadout';
import { ProgressToggles } from './ProgressToggles';
import { colors, statusColors } from './progressValues';
import { QuestionTotals } from './QuestionTotals';
import { TopicTotals } from './TopicTotals';
import { useProgressModel, type ProgressRecords } from './useProgressModel';

const CalendarIcon = featherIcon('calendar');

interface MeasuredProgressProps {
  framed: boolean;
  onOpenPlanner?: () => void;
  records: ProgressRecords;
  /**
   * Matters only while `dailyDays` is missing: days that are already there stay on the screen
   * after a failed request.
   */
  haveQuestionsFailed: boolean;
  refetchQuestions: () => unknown;
}

export function MeasuredProgress(props: MeasuredProgressProps) {
  const { framed, onOpenPlanner, records } = props;
  const [choice, setChoice] = useState(initialChoice);
  // The model gets these ticks in place of those in `records`, so that a quick series of ticks
  // needn't be measured one by one.
  const ticks = useDebouncedTicks(records.plan, records.ticks, records.today);
  const progress = useProgressModel({ ...records, ticks }, choice);
  // Merges a part into the choice, for toggles and dates alike. The result is a new object even if
  // nothing differs, and that moves the chart's selection back to today.
  const change = (part: Partial<Choice>) => setChoice({ ...choice, ...part });

  // This return has to stay below the hooks, which must run in the same order whether or not there
  // is a plan.
  if (!progress.hasPlan) {
    return (
      <PlanProgressFrame framed={framed} accent={colors.plan}>
        <EmptyState
          icon={CalendarIcon}
          title="No plan to measure against yet"
          message="Build a syllabus plan and this chart tracks every day of it — topics due vs topics done, questions targeted vs questions solved."
          actionLabel="Open the Syllabus Planner"
          onAction={onOpenPlanner}
        />
      </PlanProgressFrame>
    );
  }

  // Only the questions depend on `dailyDays`; topics are drawn without them. An empty list counts
  // as loaded and gives a chart without answers. The headline and toggles stay outside this case,
  // so the user can go back to topics while waiting or after a failure.
  const isWaiting = choice.metric === 'questions' && !records.dailyDays;
  return (
    <PlanProgressFrame framed={framed} accent={statusColors[progress.status]}>
      <ProgressHeadline progress={progress} />
      <ProgressToggles
        choice={choice}
        onMeasure={change}
        onRange={(range) => setChoice(withRange(choice, range, progress.range))}
      />
      {choice.range === 'custom' && (
        <CustomRange progress={progress} choice={choice} onChange={change} />
      )}
      {isWaiting ? (
        <WaitingQuestions hasFailed={props.haveQuestionsFailed} onRetry={props.refetchQuestions} />
      ) : (
        <>
          <ChartWithReadout progress={progress} choice={choice} />
          {choice.metric === 'topics' ? (
            <TopicTotals progress={progress} />
          ) : (
            <QuestionTotals progress={progress} />
          )}
        </>
      )}
    </PlanProgressFrame>
  );
}

interface WaitingQuestionsProps {
  hasFailed: boolean;
  onRetry: () => unknown;
}

/**
 * The two skeletons take the places of the chart and the totals.
 */
const WaitingQuestions = ({ hasFailed, onRetry }: WaitingQuestionsProps) =>
  hasFailed ? (
    <LoadFailed
      message="Your answers couldn't be loaded. Check your connection and try again."
      onRetry={() => void onRetry()}
    />
  ) : (
    <>
      <Skeleton height={200} radius={16} />
      <Skeleton height={160} radius={16} />
    </>
  );
