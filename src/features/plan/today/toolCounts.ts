import type { ToolKey } from '../../../ui/tools';
import type { TodayCounts } from './useTodayCounts';

/** The number of items waiting in each tool; null while unknown. */
export type ToolCounts = Partial<Record<ToolKey, number | null>>;

export const toolCounts = (counts: TodayCounts): ToolCounts => ({
  mistakes: counts.mistakesDue,
  'power-check': counts.powerFading,
  'revision-schedule': counts.revisionsDue,
  todo: counts.openTodos,
});
