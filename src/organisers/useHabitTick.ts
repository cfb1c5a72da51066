import type { SerializedError } from '@reduxjs/toolkit';
import { useToggleHabitDateMutation } from '../api/habitApi';
import { sayRefused } from '../api/sayIfRefused';
import type { HabitAnswers } from '../api/shapes/organisers';
import { useAwaitRefetch } from '../api/useAwaitRefetch';
import { recordsOf } from '../core/fields';
import { isOfflineError, wasAborted } from '../core/requests/failureMessage';
import type { ApiError } from '../core/requests/types';
import { useOneAtATime } from '../core/useOneAtATime';
import { isTickedOn } from './habits';

interface HabitsQuery {
  currentData?: HabitAnswers['getHabits'];
  error?: unknown;
  refetch: () => PromiseLike<{
    data?: HabitAnswers['getHabits'];
    error?: ApiError | SerializedError;
  }>;
}

/** Ticks or unticks a habit for a day. The service only flips, so taps during a change are ignored. */
export function useHabitTick(habits: HabitsQuery, day: string) {
  const [toggle] = useToggleHabitDateMutation();
  const untilRead = useAwaitRefetch();
  const { isRunning, run } = useOneAtATime();

  const tick = (id: string) =>
    run(async () => {
      const habitIn = (list: HabitsQuery['currentData']) =>
        recordsOf(list?.habits).find(({ _id }) => _id === id);
      const shown = habitIn(habits.currentData);
      // After a failed read, the habit may have changed since it was shown: the tap then only updates the list.
      if (habits.error) {
        const { data, error } = await habits.refetch();
        if (error && !wasAborted(error)) sayRefused(undefined, error);
        const fresh = habitIn(data);
        if (error || !shown || !fresh || isTickedOn(day, fresh) !== isTickedOn(day, shown)) return;
      }
      let { data: flipped, error } = await toggle({ id, date: day });
      if (!error && !flipped?._id) {
        // A read that is in flight may bring the list from before the tick.
        await untilRead('getHabits');
        flipped = habitIn((await habits.refetch()).data);
      }
      // The service had another state than the screen, perhaps from another phone: the tap has undone it. Flip again.
      if (shown && flipped?._id && isTickedOn(day, flipped) === isTickedOn(day, shown)) {
        ({ error } = await toggle({ id, date: day }));
      }
      if (!error || wasAborted(error)) return;
      const reading = habits.refetch();
      // On a dead connection, waiting for the read would block further ticks.
      if (!isOfflineError(error)) await reading;
    });
  return { isTicking: isRunning, tick };
}
