import type { GameRound } from '../rules/gameRounds';
import { getGame } from '../rules/questionGames';
import type { BoardVerdict } from './boardTypes';
import { nextRound, resolveRound, roundResultText, startGame } from './gamePlay';

const right: BoardVerdict = { correct: true, partial: null };
const half: BoardVerdict = { correct: false, partial: 0.5 };
const wrong: BoardVerdict = { correct: false, partial: 0 };

it.each<[news: string, verdicts: (BoardVerdict | null)[]]>([
  ['+160', [right]],
  ['+208 (×1.3)', [right, right, right, right]],
  ['Partly right · +50', [right, half]],
  ['+160', [right, half, right]],
  ['Not this time', [right, wrong]],
  ["Time's up", [right, null]],
])('says "%s" below the last round', (news, verdicts) => {
  const rounds = verdicts.map(() => ({}) as GameRound);
  const played = verdicts.reduce(
    (play, verdict) => resolveRound(nextRound(play), getGame('intruder')!, verdict, 2000),
    startGame(rounds),
  );
  expect(roundResultText(played.results)).toBe(news);
});
