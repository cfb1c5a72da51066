import { useToggleHabitDateMutation } from '../api/habitApi';
import type { HabitAnswers } from '../api/shapes/organisers';
import { recordsOf } from '../core/fields';
import { wasLetGo } from '../core/requests/failureMessage';
import { useOneAtATime } from '../core/useOneAtATime';
import { isTickedOn } from './habits';

interface HabitsAsked {
  currentData?: HabitAnswers['getHabits'];
  error?: unknown;
  refetch: () => PromiseLike<{ error?: unknown }>;
}

/** Ticks a habit for a day, or unticks it; the service only flips, so one waits for the other. */
export function useHabitTick(habits: HabitsAsked, day: string, onFailed = () => {}) {
  const [toggle] = useToggleHabitDateMutation();
  const { isRunning, run } = useOneAtATime();

  const tick = (id: string) =>
    run(async () => {
      // It may be ticked already: a press only reads the habits again when that failed.
      if (habits.error) {
        if ((await habits.refetch()).error) onFailed();
        return;
      }
      const shown = recordsOf(habits.currentData?.habits).find(({ _id }) => _id === id);
      let { data: flipped, error } = await toggle({ id, date: day });
      // Flipped on another phone, or just before the app was closed, it has now been flipped back.
      if (shown && flipped?._id && isTickedOn(day, flipped) === isTickedOn(day, shown)) {
        ({ error } = await toggle({ id, date: day }));
      }
      if (!error || wasLetGo(error)) return;
      onFailed();
      await habits.refetch();
    });
  return { isTicking: isRunning, tick };
}
