import type { Question } from '../../../../api/shapes/questions';
import { buildRounds } from './gameRounds';
import {
  gameSessionPayload,
  scoreRound,
  sessionVerdict,
  speedBonus,
  summarizeSession,
  toAttempts,
  type GameRoundResult,
} from './gameScoring';
import { getGame } from './questionGames';

test.each([
  // Correct, partial, seconds, of, streak before, points, streak after.
  [true, null, 2, 15, 0, 160, 1],
  [true, null, 9, 15, 3, 169, 4],
  [true, null, 14.999, 15, 1, 110, 2],
  [true, null, 3, 15, 12, 320, 13],
  [false, 0.5, 1, 45, 5, 50, 0],
  [true, 0.6, 20, 45, 0, 102, 1],
  [true, 0.35, 20, 45, 4, 108, 5],
  [true, 0, 1, 45, 4, 0, 0],
  [false, 1, 1, 45, 4, 100, 0],
  [false, null, 1, 15, 4, 0, 0],
])(
  'correct: %s, partial: %s, after %d of %d s with a streak of %d: %d points',
  (correct, partial, seconds, roundSeconds, streakBefore, points, streakAfter) =>
    expect(
      scoreRound({ correct, partial, elapsedMs: 1000 * seconds, roundSeconds, streakBefore }),
    ).toMatchObject({ points, streakAfter }),
);

test('there is no speed bonus after the time is up, or for a clock that was set back', () => {
  expect([3000, 15_000, 99_000, -1, NaN].map((ms) => speedBonus(ms, 15))).toEqual([60, 0, 0, 0, 0]);
});

const game = getGame('intruder')!;
const questions = ['a', 'b', 'c'].map((_id): Question => ({
  _id,
  question: 'Odd one?',
  options: ['A', 'B', 'C'],
  answerIndex: 2,
  exam: 'Exam',
  // A question without a place in the syllabus can't be revised.
  _subTopicId: _id === 'b' ? '' : 's1',
}));
const [first, second, third] = buildRounds(game, questions).map((round, at): GameRoundResult => ({
  round,
  correct: at < 2,
  partial: null,
  elapsedMs: 1000,
  points: at < 2 ? 160 : 0,
  timedOut: at === 2,
  selected: 2,
})) as [GameRoundResult, GameRoundResult, GameRoundResult];

test('the summary of a play, and what is sent to the service', () => {
  const results = [first, second, third];
  const summary = summarizeSession(results);
  expect(summary).toEqual({
    score: 320,
    answered: 3,
    correct: 2,
    wrong: 1,
    accuracy: 67,
    bestStreak: 2,
    totalMs: 3000,
  });
  expect(sessionVerdict(summary).label).toBe('Getting there');
  expect(sessionVerdict(summarizeSession([])).label).toBe('No rounds played');

  expect(toAttempts(results, '', game)).toEqual([]);
  expect(toAttempts(results, 'u1', game)).toMatchObject([
    {
      questionId: 'a',
      selectedAnswer: 2,
      isCorrect: true,
      source: 'arena-game',
      sourceId: 'intruder',
    },
    { questionId: 'c', selectedAnswer: null, isCorrect: false, isTimedOut: true },
  ]);
  expect(gameSessionPayload([], game, '')).toBeNull();
  expect(gameSessionPayload(results, game, '')).toMatchObject({
    kind: 'game',
    exam: 'Exam',
    outcome: 'finished',
    score: 320,
    questionResults: [{ questionId: 'a' }, { questionId: 'b' }, { selectedAnswer: null }],
  });
});
