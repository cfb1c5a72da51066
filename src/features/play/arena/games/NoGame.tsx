/*
 * Tells the player that the selected exam has too few questions for this game, and leads back to
 * the previous screen.
 */
import { useNavigation } from '@react-navigation/native';
import { NothingToPlay } from '../NothingToPlay';
import type { QuestionGame } from '../rules/questionGames';

/** Shown when no question of the selected exam fits the game. */
export function NoGame({ game }: { game: QuestionGame }) {
  const navigation = useNavigation();
  // Makes the format readable in a sentence: `SOME_FORMAT` becomes "some format".
  const kind = game.format.toLowerCase().replaceAll('_', ' ');
  return (
    <NothingToPlay
      entry={game}
      title="Not enough questions yet"
      reason={`${game.label} needs ${kind} questions from your selected exam, and there aren't enough playable ones right now. Try another game.`}
      actionLabel="Pick another game"
      onPress={() => navigation.goBack()}
    />
  );
}
