import { useToggleHabitDateMutation } from '../api/habitApi';
import { wasLetGo } from '../core/requests/failureMessage';
import { useOneAtATime } from '../core/useOneAtATime';

interface HabitsAsked {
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
      const { error } = await toggle({ id, date: day });
      if (!error || wasLetGo(error)) return;
      onFailed();
      await habits.refetch();
    });
  return { isTicking: isRunning, tick };
}
