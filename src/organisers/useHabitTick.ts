import type { SerializedError } from '@reduxjs/toolkit';
import { useToggleHabitDateMutation } from '../api/habitApi';
import { sayRefused } from '../api/sayIfRefused';
import type { HabitAnswers } from '../api/shapes/organisers';
import { recordsOf } from '../core/fields';
import { isUnanswered, wasAborted } from '../core/requests/failureMessage';
import type { ApiError } from '../core/requests/types';
import { useOneAtATime } from '../core/useOneAtATime';
import { isTickedOn } from './habits';

interface HabitsAsked {
  currentData?: HabitAnswers['getHabits'];
  error?: unknown;
  refetch: () => PromiseLike<{ error?: ApiError | SerializedError }>;
}

/** Ticks a habit for a day, or unticks it; the service only flips, so one waits for the other. */
export function useHabitTick(habits: HabitsAsked, day: string) {
  const [toggle] = useToggleHabitDateMutation();
  const { isRunning, run } = useOneAtATime();

  const tick = (id: string) =>
    run(async () => {
      // It may be ticked already: a press only reads the habits again when that failed.
      if (habits.error) {
        const { error } = await habits.refetch();
        if (error && !wasAborted(error)) sayRefused(undefined, error);
        return;
      }
      const shown = recordsOf(habits.currentData?.habits).find(({ _id }) => _id === id);
      let { data: flipped, error } = await toggle({ id, date: day });
      // Flipped on another phone, or just before the app was closed, it has now been flipped back.
      if (shown && flipped?._id && isTickedOn(day, flipped) === isTickedOn(day, shown)) {
        ({ error } = await toggle({ id, date: day }));
      }
      if (!error || wasAborted(error)) return;
      const reading = habits.refetch();
      // On a dead connection that would hold the ticks up too.
      if (!isUnanswered(error)) await reading;
    });
  return { isTicking: isRunning, tick };
}
