import { localDateKey } from '../core/dates';
import { useCurrentUserId } from '../core/session/useCurrentUser';
import { useToday } from '../core/useToday';
import type { AnswerCounts } from './answeredDays';
import { useSentAnswers } from '../api/savedAnswers';
import { useMissingAnswers, useMissingRight } from './queuedAnswers';

/** Today's answers that a figure of the service doesn't include yet. `cameAt`: when that figure came. */
export function useUncountedAnswers(cameAt: number | undefined): AnswerCounts {
  'use memo'; // A new object at each render would count all days again.
  const date = useToday();
  const user = useCurrentUserId();
  const missing = useMissingAnswers(cameAt);
  const missingRight = useMissingRight(cameAt);
  // Answers that were sent since then without queuing: offline, no newer figure comes to include them.
  const since = useSentAnswers().filter(
    ({ at, by }) =>
      cameAt !== undefined && at > cameAt && by === user && localDateKey(new Date(at)) === date,
  );
  return {
    answers: since.reduce((sum, { answers }) => sum + answers, missing),
    right: since.reduce((sum, { right }) => sum + right, missingRight),
  };
}
