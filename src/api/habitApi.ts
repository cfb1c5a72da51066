import { baseApi } from '../core/requests/baseApi';
import { path } from '../core/requests/path';
import { findIn } from './findIn';
import { findNew } from './findNew';
import { showAtOnce, storeChange } from './optimistic';
import { refetchOnMount } from './refetch';
import { sayIfRefused } from './sayIfRefused';
import type { HabitAnswers, NewHabit } from './shapes/organisers';

type HabitList = HabitAnswers['getHabits'];

const habitOf = ({ habits }: HabitList, id: string) => habits?.find(({ _id }) => _id === id);

/** Without an answer, the service may have done it all the same. */
const unlessDone = (_answer: unknown, error: unknown) => (error ? (['Habits'] as const) : []);

/** Shows a change of the list at once, and stores it once the service has agreed. */
async function changeList<Answer>(
  call: Parameters<typeof showAtOnce<never, Answer>>[0],
  recipe: (list: HabitList, answer?: Answer) => void,
) {
  const { getHabits } = habitApi.endpoints;
  const answer = await showAtOnce(call, getHabits, undefined, recipe);
  if (answer) storeChange(getHabits, (list) => recipe(list, answer));
}

// An answer settles only what its own call changed: answers to other changes can overtake it.
export const habitApi = baseApi.injectEndpoints({
  endpoints: (build) => ({
    getHabits: build.query<HabitList, void>({
      query: () => '/habits',
      providesTags: ['Habits'],
    }),
    createHabit: build.mutation<HabitAnswers['createHabit'], NewHabit>({
      query: (body) => ({
        url: '/habits',
        method: 'POST',
        body,
        findNew: findNew('/habits', 'getHabits', ({ habits }: HabitList) => habits, body),
      }),
      invalidatesTags: ['Habits'],
      async onQueryStarted(_habit, call) {
        await showAtOnce(call, habitApi.endpoints.getHabits, undefined, (list, created) => {
          if (!list.habits || !created?._id || habitOf(list, created._id)) return;
          list.habits.unshift(created);
          list.total = (list.total ?? 0) + 1;
        });
      },
    }),
    updateHabit: build.mutation<HabitAnswers['updateHabit'], NewHabit & { id: string }>({
      query: ({ id, ...body }) => ({ url: path`/habits/${id}`, method: 'PUT', body }),
      invalidatesTags: unlessDone,
      async onQueryStarted({ id, ...change }, call) {
        await changeList(call, (list, answer) => {
          const { title, habitType } = answer?._id ? answer : change;
          const habit = habitOf(list, id);
          if (habit) Object.assign(habit, { title, habitType });
        });
      },
    }),
    deleteHabit: build.mutation<HabitAnswers['deleteHabit'], string>({
      query: (id) => ({ url: path`/habits/${id}`, method: 'DELETE' }),
      invalidatesTags: unlessDone,
      async onQueryStarted(id, call) {
        await changeList(call, (list) => {
          if (!habitOf(list, id)) return;
          list.habits = list.habits?.filter(({ _id }) => _id !== id);
          list.total = Math.max(0, (list.total || 1) - 1);
        });
      },
    }),
    toggleHabitDate: build.mutation<
      HabitAnswers['toggleHabitDate'],
      { id: string; /** A local day key. */ date: string }
    >({
      async queryFn({ id, date }, { getState }, _extra, request) {
        const isDone = (list: HabitList) => habitOf(list, id)?.completedDates.includes(date);
        // By now the list shows what the tap has made of it.
        const shown = shownList(getState());
        const findAnswer = findIn('/habits', (list: HabitList) =>
          isDone(list) === isDone(shown!) ? habitOf(list, id) : undefined,
        );
        const result = await request({
          url: path`/habits/${id}/toggle`,
          method: 'PATCH',
          body: { date },
          findAnswer: shown && findAnswer,
        });
        return result as { data: HabitAnswers['toggleHabitDate'] };
      },
      async onQueryStarted({ id, date }, call) {
        const shown = shownList(call.getState());
        void sayIfRefused(call, shown && habitOf(shown, id)?.title);
        let isDone: boolean | undefined;
        await changeList(call, (list, answer) => {
          const habit = habitOf(list, id);
          if (!habit) return;
          const days = new Set(habit.completedDates);
          isDone = answer?._id
            ? new Set(answer.completedDates).has(date)
            : (isDone ?? !days.has(date));
          if (isDone) days.add(date);
          else days.delete(date);
          habit.completedDates = [...days].sort();
        });
      },
    }),
  }),
});

function shownList(state: unknown): HabitList | undefined {
  return habitApi.endpoints.getHabits.select()(state as never).data;
}

export const useGetHabitsQuery = refetchOnMount(habitApi.useGetHabitsQuery);
export const {
  useCreateHabitMutation,
  useUpdateHabitMutation,
  useDeleteHabitMutation,
  useToggleHabitDateMutation,
} = habitApi;
