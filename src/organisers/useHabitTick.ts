import type { SerializedError } from '@reduxjs/toolkit';
import { useToggleHabitDateMutation } from '../api/habitApi';
import { sayRefused } from '../api/sayIfRefused';
import type { HabitAnswers } from '../api/shapes/organisers';
import { useAwaitRefetch } from '../api/useAwaitRefetch';
import { recordsOf } from '../core/fields';
import { isOfflineError, wasAborted } from '../core/requests/failureMessage';
import type { ApiError } from '../core/requests/types';
import { useLiveState } from '../core/useLiveState';
import { isTickedOn } from './habits';

interface HabitsQuery {
  currentData?: HabitAnswers['getHabits'];
  error?: unknown;
  refetch: () => PromiseLike<{
    data?: HabitAnswers['getHabits'];
    error?: ApiError | SerializedError;
  }>;
}

/** Ticks or unticks habits for a day. The service only flips, so taps on a habit are ignored while its tick is in flight. */
export function useHabitTick(habits: HabitsQuery, day: string) {
  const [toggle] = useToggleHabitDateMutation();
  const untilRead = useAwaitRefetch();
  /** The habits whose tick is in flight. */
  const ticking = useLiveState<readonly string[]>([]);

  async function tick(id: string) {
    if (ticking.get().includes(id)) return;
    ticking.set([...ticking.get(), id]);
    try {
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
    } finally {
      ticking.set(ticking.get().filter((other) => other !== id));
    }
  }
  return { ticking: ticking.value, tick };
}
