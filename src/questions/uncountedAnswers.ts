import { countedDay } from '../core/dates';
import { userId } from '../core/session/authSlice';
import { useHeldUser } from '../core/session/useHeldUser';
import { useToday } from '../core/useToday';
import type { LaterAnswers } from './answeredDays';
import { useSentAnswers } from '../api/savedAnswers';
import { useMissingAnswers, useMissingRight } from './waitingAnswers';

/**
 * The answers of today that a figure of the service lacks, and the right ones among them. Its days are
 * those of UTC unless told otherwise.
 */
export function useUncountedAnswers(
  cameAt: number | undefined,
  dayOf: (moment?: Date) => string = countedDay,
): LaterAnswers {
  'use memo'; // Another object at each drawing would have all days counted again.
  const date = useToday(dayOf);
  const user = userId(useHeldUser());
  const waiting = useMissingAnswers(cameAt);
  const waitingRight = useMissingRight(cameAt);
  // The connection can be lost before the figure is asked for again.
  const since = useSentAnswers().filter(
    ({ at, by }) =>
      cameAt !== undefined && at > cameAt && by === user && dayOf(new Date(at)) === date,
  );
  return {
    date,
    answers: since.reduce((sum, { answers }) => sum + answers, waiting),
    right: since.reduce((sum, { right }) => sum + right, waitingRight),
  };
}
