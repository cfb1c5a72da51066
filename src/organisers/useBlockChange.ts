import type { SerializedError } from '@reduxjs/toolkit';
import type { BlockDay, TimeBlockLog } from '../api/shapes/organisers';
import { useAwaitRefetch } from '../api/useAwaitRefetch';
import { wasAborted } from '../core/requests/failureMessage';
import type { ApiError } from '../core/requests/types';
import { useOneAtATime } from '../core/useOneAtATime';
import { logsOn } from './timetable';

type Failure = ApiError | SerializedError;

interface LogsQuery {
  currentData?: TimeBlockLog[];
  error?: Failure;
  refetch: () => PromiseLike<{ data?: TimeBlockLog[]; error?: Failure }>;
}

/**
 * Changes the log of one timetable block, one change at a time. The service only flips a tick: a tap before the
 * logs are refetched would undo the last one.
 */
export function useBlockChange(logs: LogsQuery, { blockId, date }: BlockDay) {
  const untilRead = useAwaitRefetch();
  const { isRunning, run } = useOneAtATime();

  function stateIn(answer: TimeBlockLog[] | undefined) {
    const log = logsOn(answer, date).get(blockId);
    return `${log?.isCompleted ?? false} ${log?.status ?? 'not_started'}`;
  }

  const change = (
    send: () => PromiseLike<{ error?: Failure }>,
    onFailed: (error: Failure) => void = () => {},
  ) =>
    run(async () => {
      const read = logs.error ? await logs.refetch() : undefined;
      // After a failed read, the log may have changed since it was shown: the tap then only updates the list.
      const isStale = read && stateIn(read.data) !== stateIn(logs.currentData);
      const { error } = read?.error || isStale ? read : await send();
      if (error && !wasAborted(error)) onFailed(error);
      await untilRead('getLogs', error);
    });
  return { isChanging: isRunning, change };
}
