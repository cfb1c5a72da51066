import type { SerializedError } from '@reduxjs/toolkit';
import { useAwaitRefetch } from '../api/useAwaitRefetch';
import { wasAborted } from '../core/requests/failureMessage';
import type { ApiError } from '../core/requests/types';
import { useOneAtATime } from '../core/useOneAtATime';

type Failure = ApiError | SerializedError;

interface LogsQuery {
  error?: Failure;
  refetch: () => PromiseLike<{ error?: Failure }>;
}

/**
 * Changes the log of one timetable block, one change at a time. The service only flips a tick: a tap before the
 * logs are refetched would undo the last one.
 */
export function useBlockChange(logs: LogsQuery) {
  const untilRead = useAwaitRefetch();
  const { isRunning, run } = useOneAtATime();

  const change = (
    send: () => PromiseLike<{ error?: Failure }>,
    onFailed: (error: Failure) => void = () => {},
  ) =>
    run(async () => {
      // The shown logs may be stale after a failed read: a tap then only retries the read.
      const { error } = await (logs.error ? logs.refetch() : send());
      if (error && !wasAborted(error)) onFailed(error);
      await untilRead('getLogs', error);
    });
  return { isChanging: isRunning, change };
}
