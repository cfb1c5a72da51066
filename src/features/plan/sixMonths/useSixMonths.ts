import type { NewSixMonthsRun } from '../../../api/shapes/sixMonths';
import {
  useAbandonSixMonthChallengeMutation,
  useGetSixMonthChallengeQuery,
  useRestartSixMonthChallengeMutation,
  useStartSixMonthChallengeMutation,
} from '../../../api/sixMonthsApi';
import { useAwaitRefetch } from '../../../api/useAwaitRefetch';
import { listOf, recordsOf } from '../../../core/fields';
import { reportFailure } from '../../../core/failureDialogs';
import type { ApiError } from '../../../core/requests/types';
import { useOneAtATime } from '../../../core/useOneAtATime';
import { ALLOWED_MONTHS } from './runs';

/** The current run, the past ones, and the actions on them. */
export function useSixMonths() {
  const answer = useGetSixMonthChallengeQuery();
  const { currentData: sixMonths, fulfilledTimeStamp = 0 } = answer;
  const [start, starting] = useStartSixMonthChallengeMutation();
  const [restart] = useRestartSixMonthChallengeMutation();
  const [abandon] = useAbandonSixMonthChallengeMutation();
  const untilRead = useAwaitRefetch();
  const { isRunning, run: oneAtATime } = useOneAtATime();
  const untilListed = () => untilRead('getSixMonthChallenge');

  /** Stays busy until the runs have been read again: until then, the buttons would repeat the action. */
  const act = (send: () => Promise<{ error?: ApiError | object }>, onDone: () => void) =>
    oneAtATime(async () => {
      const { error } = await send();
      if (error) return reportFailure(error, 'Something went wrong', 'Please try again.');
      onDone();
      await untilListed();
    });

  const serverNow = Date.parse(sixMonths?.serverNow ?? '');
  return {
    answer,
    active: sixMonths?.active ?? null,
    history: recordsOf(sixMonths?.history),
    historyLimit: sixMonths?.historyLimit ?? 0,
    allowedMonths: sixMonths?.allowedMonths ? listOf(sixMonths.allowedMonths) : ALLOWED_MONTHS,
    defaultMonths: sixMonths?.defaultMonths ?? 6,
    /** By how much the service's clock is ahead of the phone's, measured when the answer arrived. */
    offset: serverNow - fulfilledTimeStamp || 0,
    isBusy: isRunning,
    isStarting: isRunning && starting.isLoading,
    /** For the form of a new run, which saves its own draft. Call `start` within `oneAtATime`. */
    start,
    oneAtATime,
    untilListed,
    startAgain: (body: NewSixMonthsRun, onDone: () => void) => act(() => start(body), onDone),
    restart: (body: NewSixMonthsRun, onDone: () => void) => act(() => restart(body), onDone),
    abandon: (onDone: () => void) => act(() => abandon(), onDone),
  };
}

export type SixMonths = ReturnType<typeof useSixMonths>;
