import type { NewChallengeRun } from '../../../api/shapes/sixMonths';
import {
  useAbandonSixMonthChallengeMutation,
  useGetSixMonthChallengeQuery,
  useRestartSixMonthChallengeMutation,
  useStartSixMonthChallengeMutation,
} from '../../../api/sixMonthsApi';
import { useUntilRead } from '../../../api/useUntilRead';
import { dialog } from '../../../core/dialog';
import { listOf, recordsOf } from '../../../core/fields';
import { failureMessage } from '../../../core/requests/failureMessage';
import type { ApiError } from '../../../core/requests/types';
import { useOneAtATime } from '../../../core/useOneAtATime';
import { ALLOWED_MONTHS } from './runs';

/** The running challenge and the past ones, and what can be done with them. */
export function useChallenge() {
  const answer = useGetSixMonthChallengeQuery();
  const { currentData: challenge, fulfilledTimeStamp = 0 } = answer;
  const [start, starting] = useStartSixMonthChallengeMutation();
  const [restart] = useRestartSixMonthChallengeMutation();
  const [abandon] = useAbandonSixMonthChallengeMutation();
  const untilRead = useUntilRead();
  const { isRunning, run } = useOneAtATime();

  /** Until the challenge has been read again: its buttons would do the same once more. */
  const act = (send: () => Promise<{ error?: ApiError | object }>, onDone: () => void) =>
    run(async () => {
      const { error } = await send();
      if (error) {
        const message = failureMessage(error as ApiError, 'Please try again.');
        return dialog.error('Something went wrong', message);
      }
      onDone();
      await untilRead('getSixMonthChallenge');
    });

  const serverNow = Date.parse(challenge?.serverNow ?? '');
  return {
    answer,
    active: challenge?.active ?? null,
    history: recordsOf(challenge?.history),
    historyLimit: challenge?.historyLimit ?? 0,
    allowedMonths: challenge?.allowedMonths ? listOf(challenge.allowedMonths) : ALLOWED_MONTHS,
    defaultMonths: challenge?.defaultMonths ?? 6,
    /** By how much the service's clock is ahead; the answer may have been kept for a while. */
    offset: serverNow - fulfilledTimeStamp || 0,
    isBusy: isRunning,
    isStarting: isRunning && starting.isLoading,
    start: (body: NewChallengeRun, onDone: () => void) => act(() => start(body), onDone),
    restart: (body: NewChallengeRun, onDone: () => void) => act(() => restart(body), onDone),
    abandon: (onDone: () => void) => act(() => abandon(), onDone),
  };
}

export type Challenge = ReturnType<typeof useChallenge>;
