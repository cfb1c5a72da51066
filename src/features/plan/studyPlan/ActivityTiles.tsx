/*
 * Turns the attempt count and the activity summary into four figures for a FigureRow, keeping
 * unknown values as null.
 */
import { FigureRow } from '../../../ui/FigureRow';
import { tints } from '../../../ui/theme';
import type { ActivitySummary } from './activityModel';

interface ActivityTilesProps {
  /** Null while it isn't known. */
  attempted: number | null;
  summary: ActivitySummary | null;
}

export function ActivityTiles({ attempted, summary }: ActivityTilesProps) {
  // A missing summary makes all three null. Accuracy is tested against null below, so 0 still
  // shows as "0%".
  const { correct = null, wrong = null, accuracyPct = null } = summary ?? {};
  return (
    <FigureRow
      figures={[
        { label: 'Attempted', value: attempted },
        { label: 'Correct', value: correct, tint: tints.emerald },
        { label: 'Wrong', value: wrong, tint: tints.rose },
        { label: 'Accuracy', value: accuracyPct === null ? null : `${accuracyPct}%` },
      ]}
    />
  );
}
