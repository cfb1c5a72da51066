import type { SerializedError } from '@reduxjs/toolkit';
import { useUntilRead } from '../api/useUntilRead';
import { wasAborted } from '../core/requests/failureMessage';
import type { ApiError } from '../core/requests/types';
import { useOneAtATime } from '../core/useOneAtATime';

type Failure = ApiError | SerializedError;

interface LogsAsked {
  error?: Failure;
  refetch: () => PromiseLike<{ error?: Failure }>;
}

/**
 * Changes the log of one block. A mark flips on the service: pressed before the logs have been read
 * again, it would be taken back.
 */
export function useBlockChange(logs: LogsAsked) {
  const untilRead = useUntilRead();
  const { isRunning, run } = useOneAtATime();

  const change = (
    send: () => PromiseLike<{ error?: Failure }>,
    onFailed: (error: Failure) => void = () => {},
  ) =>
    run(async () => {
      // It may have been done already: a press only reads the logs again when that failed.
      const { error } = await (logs.error ? logs.refetch() : send());
      if (error && !wasAborted(error)) onFailed(error);
      await untilRead('getLogs', error);
    });
  return { isChanging: isRunning, change };
}
