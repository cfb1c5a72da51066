import { countedDay } from '../core/dates';
import { useToday } from '../core/useToday';
import type { LaterAnswers } from './answeredDays';
import { useSentAnswers } from '../api/savedAnswers';
import { useMissingAnswers, useMissingRight } from './waitingAnswers';

/** The answers of today that a figure of the service lacks, and the right ones among them. */
export function useUncountedAnswers(cameAt: number | undefined): LaterAnswers {
  'use memo'; // Another object at each drawing would have all days counted again.
  const date = useToday(countedDay);
  const waiting = useMissingAnswers(cameAt);
  const waitingRight = useMissingRight(cameAt);
  // The connection can be lost before the figure is asked for again.
  const since = useSentAnswers().filter(
    ({ at }) => cameAt !== undefined && at > cameAt && countedDay(new Date(at)) === date,
  );
  return {
    date,
    answers: since.reduce((sum, { answers }) => sum + answers, waiting),
    right: since.reduce((sum, { right }) => sum + right, waitingRight),
  };
}
