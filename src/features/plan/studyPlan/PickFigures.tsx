/*
 * Turns a performer row into three figures, rounding accuracy to a whole percentage.
 */
import type { PerformerRow } from '../../../api/shapes/profile';
import { FigureRow } from '../../../ui/FigureRow';
import { tints } from '../../../ui/theme';

/** How the user has done so far in a subject or topic. */
export function PickFigures({ row }: { row: PerformerRow }) {
  // Read as partial, so missing fields are handled: with nothing tried, accuracy is unknown rather
  // than 0%, and tried shows 0.
  const { accuracy, totalAttempted: tried, unattempted: unseen } = row as Partial<PerformerRow>;
  return (
    <FigureRow
      figures={[
        {
          label: 'Accuracy',
          value: tried ? `${Math.round(accuracy ?? 0)}%` : null,
          tint: tints.amber,
        },
        { label: 'Tried', value: tried ?? 0 },
        { label: 'Unseen', value: unseen ?? null },
      ]}
    />
  );
}
