import type { RecallQuality, RevisionEntry } from '../api/shapes/study';
import { daysUntil } from '../core/dates';
import { displayText } from '../core/displayText';
import { REVISION_LADDER } from '../core/revisionLadder';
import { tints } from '../ui/theme';

interface Recall {
  /** The value that the service gets. */
  quality: RecallQuality;
  emoji: string;
  label: string;
  hint: string;
  color: string;
}

/** How well a revised subtopic was remembered. */
export const RECALL: readonly Recall[] = [
  { quality: 'forgot', emoji: '😵', label: 'Forgot', hint: 'Retest tomorrow', color: tints.rose },
  { quality: 'hard', emoji: '😐', label: 'Hard', hint: 'Sooner', color: tints.amber },
  { quality: 'good', emoji: '🙂', label: 'Good', hint: 'On track', color: tints.indigo },
  { quality: 'easy', emoji: '😎', label: 'Easy', hint: 'Longer gap', color: tints.emerald },
];

interface RecallOutcome {
  title: string;
  message: string;
}

/** What the user is told once a revision is recorded. */
export function recallResult(
  { subTopic }: Pick<RevisionEntry, 'subTopic'>,
  quality: RecallQuality,
  answer?: Partial<Pick<RevisionEntry, 'stage' | 'nextRevisionAt' | 'completedAt'>>,
): RecallOutcome {
  if (answer?.completedAt) {
    const message = `${displayText(subTopic)} — full ladder complete.`;
    return { title: 'Retained! 🏆', message };
  }
  if (quality === 'forgot') {
    const message = `We'll retest "${displayText(subTopic)}" tomorrow.`;
    return { title: 'Stepped back ↩️', message };
  }
  const next = answer?.nextRevisionAt;
  const days = next ? Math.max(1, daysUntil(next, Date.now())) : '?';
  return {
    title: `Pass ${answer?.stage ?? 1}/${REVISION_LADDER.length} done`,
    message: `Next in ${days} day${days === 1 ? '' : 's'}.`,
  };
}
