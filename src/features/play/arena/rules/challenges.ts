import type { ArenaResult, Challenge, NewChallenge } from '../../../../api/shapes/arena';
import { answerQuestion, createRun, isOver, runSummary, type RunState } from './runEngine';
import { sessionOutcome } from './runRecords';

// Two players answer the same questions in the same order; the better result wins.

export const CHALLENGE_CODE_LENGTH = 6;
/** Without letters and digits that look alike. */
const CHALLENGE_CODE = /^[ACDEFGHJKMNPQRTWXY34679]{6}$/i;

type ChallengeMode = NewChallenge['modeId'];

/** The modes that can be played as a challenge, and how many questions a challenge takes over. */
const CHALLENGE_QUESTION_COUNT: Record<ChallengeMode, number> = {
  survival: 25,
  suddendeath: 25,
  ladder: 15,
  millionaire: 15,
};

export const isChallengeMode = (modeId: string): modeId is ChallengeMode =>
  Object.hasOwn(CHALLENGE_QUESTION_COUNT, modeId);

export const challengeQuestionCount = (modeId: ChallengeMode): number =>
  CHALLENGE_QUESTION_COUNT[modeId];

/** Finds the code in what was typed, or in a pasted invitation, where the last one counts; empty without one. */
export function normalizeChallengeCode(input: string): string {
  const words = input.match(/[a-z0-9]+/gi) ?? [];
  const whole = words.join('').replace(/^(arena|vs)/i, '');
  const codes = [whole, ...words].filter((word) => CHALLENGE_CODE.test(word));
  // "Accept" has only letters of codes, too: a code in capitals, as invitations have it, goes before.
  const code = codes.findLast((word) => word === word.toUpperCase()) ?? codes.at(-1) ?? '';
  return code.toUpperCase();
}

export const challengeResult = (run: RunState): ArenaResult => {
  const { score, correct, answered, bestStreak, totalMs } = runSummary(run);
  return {
    score,
    correctCount: correct,
    answered,
    bestStreak,
    totalTimeMs: totalMs,
    outcome: answered ? sessionOutcome(run) : '',
  };
};

/**
 * The run cut to the questions of the challenge: the opponent gets no more of them, and couldn't beat a
 * score earned with more.
 */
export function cutToChallenge(run: RunState): RunState {
  if (!isChallengeMode(run.modeId)) return run;
  const count = challengeQuestionCount(run.modeId);
  const begun = createRun(run.modeId, run.questions.slice(0, count));
  if (!begun || run.results.length <= count) return run;
  return run.results.reduce(
    (played, { choiceIndex, elapsedMs }) =>
      isOver(played) ? played : answerQuestion(played, choiceIndex, elapsedMs),
    begun,
  );
}

type Result = Pick<
  Challenge['results'][number],
  'userId' | 'score' | 'correctCount' | 'totalTimeMs'
>;
type Reason = 'incomplete' | 'score' | 'correct' | 'time' | 'draw';

interface ChallengeDecision {
  winnerId: string | null;
  reason: Reason;
}

const numberFrom = (value: unknown): number => {
  const number = Number(value);
  return Number.isFinite(number) ? number : 0;
};

/** By score, then right answers, then time. */
export function decideChallenge(a?: Result, b?: Result): ChallengeDecision {
  if (!a || !b) return { winnerId: null, reason: 'incomplete' };
  const timeOf = ({ totalTimeMs }: Result) => numberFrom(totalTimeMs) || Number.MAX_SAFE_INTEGER;
  const leads: [Reason, number][] = [
    ['score', numberFrom(a.score) - numberFrom(b.score)],
    ['correct', numberFrom(a.correctCount) - numberFrom(b.correctCount)],
    ['time', timeOf(b) - timeOf(a)],
  ];
  const [reason, lead] = leads.find(([, by]) => by !== 0) ?? (['draw', 0] as const);
  if (!lead) return { winnerId: null, reason: 'draw' };
  return { winnerId: lead > 0 ? a.userId : b.userId, reason };
}

export interface ChallengeVerdict {
  state: 'waiting' | 'draw' | 'won' | 'lost';
  label: string;
  reason?: Reason;
}

/** The result from the viewer's side. */
export function challengeVerdict(
  { results }: Pick<Challenge, 'results'>,
  viewerId: string,
): ChallengeVerdict {
  if (results.length < 2) return { state: 'waiting', label: 'Waiting for your opponent' };
  const { winnerId, reason } = decideChallenge(results[0], results[1]);
  if (winnerId === null) return { state: 'draw', label: 'Dead heat', reason };
  return String(winnerId) === viewerId
    ? { state: 'won', label: 'You won', reason }
    : { state: 'lost', label: 'You lost', reason };
}
