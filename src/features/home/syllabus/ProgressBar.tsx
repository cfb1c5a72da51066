/*
 * Draws a bar filled to the given percent, in the theme tint that progressTint picks for that same
 * percent.
 */
import { progressTint } from '../../../syllabus/progress';
import { Bar } from '../../../ui/Bar';
import { tints } from '../../../ui/theme';

export function ProgressBar({ percent, height }: { percent: number; height: number }) {
  return (
    <Bar
      className="flex-1"
      percent={percent}
      height={height}
      color={tints[progressTint(percent)]}
    />
  );
}
