import type { Challenge } from '../../../../api/shapes/arena';
import type { QuizAnswers } from '../../../../api/shapes/quiz';
import { minutesClock } from '../../../../core/duration';
import { recordsOf } from '../../../../core/fields';
import { formatIndianNumber } from '../../../../core/formatNumber';
import type { ApiError } from '../../../../core/requests/types';
import { challengeVerdict, type ChallengeVerdict } from '../rules/challenges';

export type ShownChallenge = NonNullable<QuizAnswers['getChallenge']['challenge']>;
export type ChallengeResult = Challenge['results'][number];

/**
 * Whether the service says that there is no such challenge, or that it is gone. Otherwise the request failed.
 */
export const isChallengeMissing = ({ status }: ApiError) =>
  [400, 404, 410].includes(Number(status));

const REASONS: Partial<Record<NonNullable<ChallengeVerdict['reason']>, string>> = {
  score: 'on score',
  correct: 'on correct answers',
};

/** What decided the challenge. */
function reasonText({ state, reason }: ChallengeVerdict): string {
  if (reason === 'time') {
    return `same score — ${state === 'won' ? 'you' : 'they'} finished faster`;
  }
  return (reason && REASONS[reason]) ?? '';
}

/** The challenge as the viewer sees it: both results, and who has won. */
export function standingOf(challenge: ShownChallenge, viewerId: string) {
  const results = recordsOf(challenge.results);
  const isViewer = ({ userId }: ChallengeResult) => String(userId) === viewerId;
  const mine = results.find(isViewer);
  const verdict = challengeVerdict({ results }, viewerId);
  // A player who hasn't played yet has neither won nor lost.
  const isDecided = mine !== undefined && verdict.state !== 'waiting';
  return {
    results,
    mine,
    theirs: results.find((result) => !isViewer(result)),
    verdict: isDecided ? { ...verdict, reason: reasonText(verdict) } : null,
  };
}

/** Unrounded, unlike elsewhere: two prizes may round to the same text though one is higher. */
export const exactScore = (modeId: string | undefined, score: number): string =>
  modeId === 'millionaire' ? formatIndianNumber(score) : String(score);

/** 1:15, to the nearest second. */
export const playTime = (ms: unknown): string => minutesClock(Math.round((Number(ms) || 0) / 1000));
