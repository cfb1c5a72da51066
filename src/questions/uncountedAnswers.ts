import { localDateKey } from '../core/dates';
import { userId } from '../core/session/authSlice';
import { useCurrentUser } from '../core/session/useCurrentUser';
import { useToday } from '../core/useToday';
import type { Answers } from './answeredDays';
import { useSentAnswers } from '../api/savedAnswers';
import { useMissingAnswers, useMissingRight } from './waitingAnswers';

/** The answers of today that a figure of the service lacks, and the right ones among them. */
export function useUncountedAnswers(cameAt: number | undefined): Answers {
  'use memo'; // Another object at each drawing would have all days counted again.
  const date = useToday();
  const user = userId(useCurrentUser());
  const waiting = useMissingAnswers(cameAt);
  const waitingRight = useMissingRight(cameAt);
  // The connection can be lost before the figure is asked for again.
  const since = useSentAnswers().filter(
    ({ at, by }) =>
      cameAt !== undefined && at > cameAt && by === user && localDateKey(new Date(at)) === date,
  );
  return {
    answers: since.reduce((sum, { answers }) => sum + answers, waiting),
    right: since.reduce((sum, { right }) => sum + right, waitingRight),
  };
}
