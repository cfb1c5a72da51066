/*
 * Turns the counts received for a row into figures ready to show, reading missing counts as 0 and
 * keeping the derived ones within bounds.
 */
import type { Received } from '../api/shapes/common';
import type { PerformerRow } from '../api/shapes/profile';
import { percentOf } from '../core/percent';

/** How many questions of a subject, chapter or subtopic were answered, and how well. */
export interface ItemStats {
  /** In percent. */
  acc: number;
  correct: number;
  attempted: number;
  total: number;
  wrong: number;
  undone: number;
  isCompleted: boolean;
  completionPct: number;
}

type Counts = Pick<
  Received<PerformerRow>,
  'accuracy' | 'totalCorrect' | 'totalAttempted' | 'totalQuestions'
>;

export function itemStats({
  accuracy: acc = 0,
  totalCorrect: correct = 0,
  totalAttempted: attempted = 0,
  totalQuestions: total = 0,
}: Counts): ItemStats {
  // Attempted may exceed the total: 10 of 8 leaves 0 undone rather than -2, and 125 percent
  // becomes 100. With a total of 0 nothing counts as completed, whatever was attempted.
  return {
    acc,
    correct,
    attempted,
    total,
    wrong: Math.max(0, attempted - correct),
    undone: Math.max(0, total - attempted),
    isCompleted: total > 0 && attempted >= total,
    completionPct: Math.min(100, percentOf(attempted, total)),
  };
}
