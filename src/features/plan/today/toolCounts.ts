import type { ToolKey } from '../../../ui/tools';
import type { TodayCounts } from './useTodayCounts';

/** How much waits in a tool; null when that isn't known. */
export type ToolCounts = Partial<Record<ToolKey, number | null>>;

export const toolCounts = (counts: TodayCounts): ToolCounts => ({
  mistakes: counts.mistakesDue,
  'power-check': counts.powerFading,
  'revision-schedule': counts.revisionsDue,
  todo: counts.openTodos,
});
