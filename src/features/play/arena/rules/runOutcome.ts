/*
 * Turns the state of a run into a verdict, a label with a tone. The status decides first; for a
 * won run, meeting the mode's goal gives a label that names the goal, and otherwise the label sums
 * up how the questions went, with its tone taken from the session scoring. Both label functions
 * return at the first match, so the order of their tests is their priority.
 */
import { sessionVerdict, type GameVerdict } from './gameScoring';
import { modeOf, hasReachedGoal, runSummary, type RunState } from './runEngine';
import type { RunMode } from './runModes';

// How a run has ended, in words.

function goalLabel({ boss, targetStreak, kind }: RunMode): string {
  if (boss) return `${boss.name} defeated`;
  if (targetStreak) return `Perfect ${targetStreak}`;
  switch (kind) {
    case 'tower':
      return 'Reached the top floor';
    case 'journey':
      return 'Journey complete';
    case 'treasure':
      return 'All keys found';
    default:
      return 'Map conquered';
  }
}

/** For a run that has asked all its questions, even if some answers were wrong. */
function endLabel({ correct, wrong, skipped, results, ...run }: RunState, mode: RunMode): string {
  if (mode.kind === 'rescue') return 'Rescue run complete';
  const hardest = mode.levelTiers?.at(-1);
  // The hardest tier is read from the end of the results: if it has 5 questions, the last five
  // answers must all be right, whatever came before.
  if (hardest && results.slice(-hardest.questions).every((answer) => answer.correct)) {
    return `${hardest.name} tier cleared`;
  }
  if (skipped) return `Cleared ${correct} of ${run.questions.length}`;
  const unanswered = results.filter(({ timedOut }) => timedOut).length;
  if (unanswered) return `Answered ${results.length - unanswered} of ${results.length}`;
  if (wrong) return 'Answered every question';
  // With 15 tiers and 15 right answers this reads "Cleared all 15"; a mode without tiers gets the
  // general label.
  return mode.tiers?.length === correct ? `Cleared all ${correct}` : 'Cleared every question';
}

export function runOutcome(run: RunState): GameVerdict {
  const mode = modeOf(run);
  switch (run.status) {
    case 'won':
      return hasReachedGoal(run)
        ? { label: goalLabel(mode), tone: 'good' }
        : { label: endLabel(run, mode), tone: sessionVerdict(runSummary(run)).tone };
    case 'banked':
      return { label: 'Walked away', tone: 'good' };
    case 'timeup':
      return { label: "Time's up", tone: 'neutral' };
    case 'lost': {
      const lost = mode.boss ? `${mode.boss.name} won` : 'Out of lives';
      return { label: mode.id === 'suddendeath' ? 'Sudden death' : lost, tone: 'danger' };
    }
    case 'running':
      return { label: 'In progress', tone: 'neutral' };
  }
}
