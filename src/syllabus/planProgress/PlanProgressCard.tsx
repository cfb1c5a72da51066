/*
 * Loads the records and decides what stands in the card: a retry after a failure, a placeholder
 * while loading, or the measured plan. The answers to questions aren't waited for; their state is
 * passed on, and `MeasuredProgress` deals with it.
 */
import { CardPlaceholder } from '../../ui/CardPlaceholder';
import { LoadFailed } from '../../ui/LoadFailed';
import { MeasuredProgress } from './MeasuredProgress';
import { PlanProgressFrame } from './PlanProgressFrame';
import { colors } from './progressValues';
import { useProgressRecords } from './useProgressRecords';

interface PlanProgressCardProps {
  /** Draws a card with a title around the content. */
  framed?: boolean;
  onOpenPlanner?: () => void;
}

/** Compares the user's syllabus plan with what was done. */
export function PlanProgressCard({ framed = false, onOpenPlanner }: PlanProgressCardProps) {
  // `waiting` holds what is left, the failure flag and the refetch of the questions, and goes on
  // as props.
  const { today, loaded, hasFailed, refetch, questionTarget, questions, ...waiting } =
    useProgressRecords();
  if (hasFailed) {
    return (
      <PlanProgressFrame framed={framed} accent={colors.plan}>
        <LoadFailed
          message="Your plan couldn't be loaded. Check your connection and try again."
          onRetry={() => void refetch()}
        />
      </PlanProgressFrame>
    );
  }
  // Checked after the failure, as otherwise a failed load without data would show the placeholder
  // for good.
  if (!loaded) return <CardPlaceholder minHeight={384} />;
  return (
    <MeasuredProgress
      framed={framed}
      onOpenPlanner={onOpenPlanner}
      records={{ today, questionTarget, ...loaded, ...questions }}
      {...waiting}
    />
  );
}
