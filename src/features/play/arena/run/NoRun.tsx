/*
 * Explains why there is nothing to play and offers one way on. The challenge code decides first:
 * with a code, the button opens that challenge; without one, `reasonFor` words the reason from the
 * mode's rules, and the button goes back.
 */
import { useNavigation } from '@react-navigation/native';
import { NothingToPlay } from '../NothingToPlay';
import { isGraded, questionsNeeded, type RunMode } from '../rules/runModes';

interface NoRunProps {
  mode: RunMode;
  /** The challenge's code; empty for an ordinary run. */
  code: string;
}

/** Why a run can't start, for modes that draw from the player's earlier answers. */
const FROM_ANSWERS: Record<NonNullable<RunMode['source']>, (needed: number) => string> = {
  // The type asks for a text for each possible `source`, so adding a source without one fails type
  // checking.
  fading: (needed) =>
    `Memory Recall replays right answers that are fading. It needs ${needed}, and there aren't that many right now — what you get right in practice comes back here after a while.`,
  mistakes: (needed) =>
    `Revision Rescue replays questions you've answered wrong. It needs ${needed}, and there aren't that many right now — practise a little and they'll start appearing here.`,
  weak: (needed) =>
    `Weakness Hunter draws from the chapters you keep missing. It needs ${needed} questions, and there aren't that many right now — practise a little, and what you miss will show where you're weak.`,
};

/**
 * A mode with a `source` has its own text; for others the sentence is put together. With 15
 * needed, no grades and no scope it reads: "… needs 15 short questions from your selected exam,
 * and there aren't enough right now."
 */
export function reasonFor(mode: RunMode): string {
  const { label, source, needsScope } = mode;
  const needed = questionsNeeded(mode);
  if (source) return FROM_ANSWERS[source](needed);
  const grades = isGraded(mode) ? ' graded across easy, medium and hard' : '';
  // The value of `needsScope` itself becomes a word of the sentence, so it has to read well after
  // "the".
  const from = needsScope ? `the ${needsScope} you picked` : 'your selected exam';
  return `${label} needs ${needed} short questions${grades} from ${from}, and there aren't enough right now.`;
}

/** Shown when there are too few questions, or the challenge can't be played. */
export function NoRun({ mode, code }: NoRunProps) {
  const navigation = useNavigation();
  // The code alone doesn't tell which of the three causes applies, so the text names them all and
  // leaves the answer to the challenge's own screen.
  if (code) {
    return (
      <NothingToPlay
        entry={mode}
        title="This challenge can't be played"
        reason="You may have already played it, it may already have two players, or it has expired. Open the challenge to see where it stands."
        actionLabel="Open the challenge"
        onPress={() => navigation.navigate('ArenaChallenge', { code }, { pop: true })}
      />
    );
  }
  return (
    <NothingToPlay
      entry={mode}
      title={mode.source ? 'Nothing to practise here yet' : 'Not enough questions yet'}
      reason={reasonFor(mode)}
      actionLabel="Pick another challenge"
      onPress={() => navigation.goBack()}
    />
  );
}
