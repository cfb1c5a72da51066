import { useNavigation } from '@react-navigation/native';
import { NothingToPlay } from '../NothingToPlay';
import { isGraded, questionsNeeded, type RunMode } from '../rules/runModes';

interface NoRunProps {
  mode: RunMode;
  /** Of a challenge; empty when the run is none. */
  code: string;
}

const FROM_ANSWERS: Partial<Record<NonNullable<RunMode['source']>, string>> = {
  mistakes:
    "Revision Rescue replays questions you've answered wrong. You haven't got enough wrong yet — practise a little and they'll start appearing here.",
  weak: "Weakness Hunter draws from the chapters you keep missing. There isn't enough answer history yet to know where you're weak.",
};

function reasonFor(mode: RunMode): string {
  const own = mode.source && FROM_ANSWERS[mode.source];
  if (own) return own;
  const grades = isGraded(mode) ? ' graded across easy, medium and hard' : '';
  return `${mode.label} needs ${questionsNeeded(mode)} questions${grades} from your selected exam, and there aren't enough right now.`;
}

/** There are too few questions, or the challenge can't be played. */
export function NoRun({ mode, code }: NoRunProps) {
  const navigation = useNavigation();
  if (code) {
    return (
      <NothingToPlay
        entry={mode}
        title="This challenge can't be played"
        reason="You may have already played it, it may already have two players, or it has expired. Open the challenge to see where it stands."
        wayOn="Open the challenge"
        onPress={() => navigation.navigate('ArenaChallenge', { code }, { pop: true })}
      />
    );
  }
  return (
    <NothingToPlay
      entry={mode}
      title={mode.source ? 'Nothing to practise here yet' : 'Not enough questions yet'}
      reason={reasonFor(mode)}
      wayOn="Pick another challenge"
      onPress={() => navigation.goBack()}
    />
  );
}
