/*
 * Checks how challenge codes are found in typed or pasted text, how two results are compared, and
 * how a longer run is cut to the challenge's length. The comparison tests use hand-made results,
 * while the last test plays a real run through the engine.
 */
import type { Question } from '../../../../api/shapes/questions';
import {
  challengeResult,
  challengeVerdict,
  decideChallenge,
  normalizeChallengeCode,
  cutToChallenge,
} from './challenges';
import { answerQuestion, createRun, type RunState } from './runEngine';

// Spaces and hyphens vanish because the words are also joined before matching. B is not a code
// sign, so 7K3PQB gives nothing.
test.each([
  ['  arena-7k3pqm ', '7K3PQM'],
  ['vs 7K3PQM', '7K3PQM'],
  ['7K3-PQM', '7K3PQM'],
  ['7K3PQ', ''],
  ['7K3PQB', ''],
  ['arena7K3PQM', '7K3PQM'],
  ['VS 7K3 PQM', '7K3PQM'],
  ['ARENA VS 7K3PQM', '7K3PQM'],
  ['I challenged you on Sudden Death. Code: 3H6EXJ', '3H6EXJ'],
  ['Code: 7K3PQM\nhttps://example.org/arena/vs/3H6EXJ?from=chat — do you accept?', '3H6EXJ'],
  ['I challenged you on Sudden Death.', ''],
])('"%s" gives "%s"', (input, code) => expect(normalizeChallengeCode(input)).toBe(code));

const result = (userId: string, score: number, correctCount: number, totalTimeMs: number) => ({
  userId,
  score,
  correctCount,
  totalTimeMs,
});

test('the better score wins, then more right answers, then less time', () => {
  const first = result('a', 120, 9, 45_000);
  // Each rival is better in a later criterion, which must not count: 130 points win despite one
  // right answer.
  const cases = [
    [result('b', 130, 1, 1), 'b', 'score'],
    [result('b', 120, 8, 1), 'a', 'correct'],
    // A time of 0 means that none was stored.
    [result('b', 120, 9, 0), 'a', 'time'],
    [first, null, 'draw'],
  ] as const;
  for (const [second, winnerId, reason] of cases) {
    expect(decideChallenge(first, second)).toEqual({ winnerId, reason });
  }
  expect(decideChallenge(first)).toEqual({ winnerId: null, reason: 'incomplete' });
});

test('the verdict is given from the viewer’s side, once both have played', () => {
  const results = [result('a', 1, 1, 1), result('b', 2, 1, 1)].map((one) => ({
    ...one,
    name: one.userId,
    answered: 1,
    bestStreak: 1,
    outcome: 'lost' as const,
  }));
  expect(challengeVerdict({ results }, 'a')).toMatchObject({ state: 'lost', reason: 'score' });
  expect(challengeVerdict({ results: results.slice(1) }, 'a').state).toBe('waiting');
});

test('a friend who answers everything right can reach the score to beat', () => {
  const deck = Array.from({ length: 50 }, (_, at): Question => ({
    _id: `q${at}`,
    options: ['A', 'B'],
    answerIndex: 0,
  }));
  let run: RunState = createRun('survival', deck)!;
  // Option 0 is right throughout, so the run lasts for all 50 questions. The cut replays the first
  // 25 at 1000 ms each, hence 25,000 ms.
  while (run.status === 'running') run = answerQuestion(run, 0, 1000);
  const sent = challengeResult(cutToChallenge(run));
  expect(run.results).toHaveLength(50);
  expect(sent).toMatchObject({ score: 4450, answered: 25, outcome: 'won', totalTimeMs: 25_000 });
});
