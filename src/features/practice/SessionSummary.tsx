/*
 * Accepts a deck's stats, a title and three callbacks, but renders nothing and calls none of them.
 */
import type { DeckStats } from './deckStats';

interface SessionSummaryProps {
  stats: DeckStats;
  title: string;
  onReview: () => void;
  onRestart: () => void;
  onExit: () => void;
}

export function SessionSummary(_: SessionSummaryProps) {
  return null;
}
