/*
 * Runs a quick game from the route's `gameId` to the results. `useGame` owns the state as a phase:
 * loading, failed, empty, or playing with the play inside. While playing, the screen shows the
 * current round until the play is over, then the results. Verdicts go back through `resolve`, the
 * button after a round through `goOn`, and both a retry and another play through `start`.
 */
import { useRoute, type RouteProp } from '@react-navigation/native';
import { useConfirmLeaving } from '../../../../core/navigation/leaveGuard';
import { useTrackOnMount } from '../../../../core/telemetry/analytics';
import { useContentFont } from '../../../../questions/contentFont';
import { LoadFailed } from '../../../../ui/LoadFailed';
import { Loading } from '../../../../ui/Loading';
import { UnknownGame } from '../UnknownGame';
import { PlayFrame } from '../PlayFrame';
import { streakOf, summarizeSession } from '../rules/gameScoring';
import { getGame, type QuestionGame } from '../rules/questionGames';
import { isOver, isFullyAnswered } from './gamePlay';
import { GameResults } from './GameResults';
import { NoGame } from './NoGame';
import { CurrentRound } from './CurrentRound';
import { useGame } from './useGame';

type GameRoute = RouteProp<Pick<ReactNavigation.RootParamList, 'GamePlay'>>;

/** A quick game: a few rounds, each made of one question. */
export function GamePlayScreen() {
  // The route may come without params; the id is then undefined and goes to `getGame` like any
  // other.
  const { gameId } = useRoute<GameRoute>().params ?? {};
  useTrackOnMount('arena_game_open', { gameId });
  const game = getGame(gameId);
  // The key gives another game a fresh `Game`, so no phase of the previous one is carried over.
  return game ? <Game key={game.id} game={game} /> : <UnknownGame title="Unknown game" />;
}

function Game({ game }: { game: QuestionGame }) {
  const font = useContentFont();
  const { phase, resolve, goOn, start } = useGame(game);
  const { accent } = game;
  const { fontPx } = font;
  // Null outside the playing phase. Streak, score and the question on leaving all read from it, so
  // they have nothing to show or guard while loading.
  const play = phase.name === 'playing' ? phase.play : null;
  const results = play?.results ?? [];
  // Asks just in the middle of a game: after the first result and before the last round is
  // answered. With no result yet there is nothing to lose, and after the last answer the game no
  // longer ends early.
  useConfirmLeaving(
    play !== null && results.length > 0 && !isFullyAnswered(play),
    'Leave this game?',
    'Your answers are saved, but the game ends here: its points don’t count.',
  );
  return (
    <PlayFrame
      accent={accent}
      font={font}
      streak={streakOf(results)}
      score={play ? String(summarizeSession(results).score) : undefined}
      pageKey={play?.index}
    >
      {phase.name === 'loading' && <Loading message="Dealing the board…" color={accent} />}
      {phase.name === 'failed' && <LoadFailed message={phase.message} onRetry={start} />}
      {phase.name === 'empty' && <NoGame game={game} />}
      {phase.name === 'playing' &&
        (isOver(phase.play) ? (
          <GameResults
            game={game}
            results={results}
            bestBefore={phase.bestBefore}
            fontPx={fontPx}
            onPlayAgain={start}
          />
        ) : (
          <CurrentRound
            key={phase.play.index}
            game={game}
            play={phase.play}
            fontPx={fontPx}
            onResolve={resolve}
            onNext={goOn}
          />
        ))}
    </PlayFrame>
  );
}
