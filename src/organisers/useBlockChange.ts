import type { SerializedError } from '@reduxjs/toolkit';
import type { BlockDay, TimeBlockLog } from '../api/shapes/organisers';
import { useToggleLogMutation } from '../api/timetableApi';
import { useAwaitRefetch } from '../api/useAwaitRefetch';
import { wasAborted } from '../core/requests/failureMessage';
import type { ApiError } from '../core/requests/types';
import { useOneAtATime } from '../core/useOneAtATime';
import { logsOn } from './timetable';

type Failure = ApiError | SerializedError;
type OnFailed = (error: Failure) => void;

interface LogsQuery {
  currentData?: TimeBlockLog[];
  error?: Failure;
  refetch: () => PromiseLike<{ data?: TimeBlockLog[]; error?: Failure }>;
}

/**
 * Ticks and times one timetable block. A tick shows at once, and can be undone at once. The caller disables the tick
 * while `isChanging`, and the timer while `isTicking`: the service decides how each changes the log, and a flip could
 * undo that.
 */
export function useBlockChange(logs: LogsQuery, { blockId, date }: BlockDay) {
  const [toggle, { isLoading: isTicking }] = useToggleLogMutation();
  const untilRead = useAwaitRefetch();
  const { isRunning, run } = useOneAtATime();

  function stateIn(answer: TimeBlockLog[] | undefined) {
    const log = logsOn(answer, date).get(blockId);
    return `${log?.isCompleted ?? false} ${log?.status ?? 'not_started'}`;
  }

  /** After a failed read, the log may have changed since it was shown: the tap then only updates the list. */
  async function isAsShown(onFailed: OnFailed) {
    if (!logs.error) return true;
    const { data, error } = await logs.refetch();
    if (error && !wasAborted(error)) onFailed(error);
    return !error && stateIn(data) === stateIn(logs.currentData);
  }

  async function tick(isCompleted: boolean, onFailed: OnFailed) {
    if (logs.error && !(await run(() => isAsShown(onFailed)))) return;
    const { error } = await toggle({ blockId, date, isCompleted });
    if (error && !wasAborted(error)) onFailed(error);
  }

  const changeTimer = (send: () => PromiseLike<{ error?: Failure }>, onFailed: OnFailed) =>
    run(async () => {
      if (!(await isAsShown(onFailed))) return;
      const { error } = await send();
      if (error && !wasAborted(error)) onFailed(error);
      await untilRead('getLogs', error);
    });

  return { isChanging: isRunning, isTicking, tick, changeTimer };
}
