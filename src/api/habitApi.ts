/*
 * Holds the habits as one cached list, which the changes patch without waiting for a refetch.
 * Edits, deletions and ticks show what was sent until an answer comes, and refetch the list only
 * if they fail; a creation is added once its answer brings an id, and refetches in any case. A
 * tick takes its direction from the cached list, so that list must be read before the patch is
 * applied.
 */
import { listOf, recordsOf } from '../core/fields';
import { baseApi } from '../core/requests/baseApi';
import { path } from '../core/requests/path';
import { findIn } from './findIn';
import { findNew } from './findNew';
import { showAndStore, showAtOnce } from './optimistic';
import { refetchOnMount } from './refetch';
import { sayIfRefused } from './sayIfRefused';
import type { HabitAnswers, NewHabit } from './shapes/organisers';

type HabitList = HabitAnswers['getHabits'];
type Habit = HabitAnswers['toggleHabitDate'];

const habitOf = (list: HabitList | undefined, id: string) =>
  recordsOf(list?.habits).find(({ _id }) => _id === id);

/** A failed change may have arrived all the same: the list is refetched. */
const ifFailed = (_answer: unknown, error: unknown) => (error ? (['Habits'] as const) : []);

// An answer updates only what its own change was about: answers to other changes may arrive before it.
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
          // Before the answer there is no id to add. If a refetch has already brought the habit,
          // adding it would show it twice and count it twice.
          if (!list.habits || !created?._id || habitOf(list, created._id)) return;
          list.habits.unshift(created);
          list.total = (list.total ?? 0) + 1;
        });
      },
    }),
    updateHabit: build.mutation<HabitAnswers['updateHabit'], NewHabit & { id: string }>({
      query: ({ id, ...body }) => ({ url: path`/habits/${id}`, method: 'PUT', body }),
      invalidatesTags: ifFailed,
      async onQueryStarted({ id, ...change }, call) {
        await showAndStore(call, habitApi.endpoints.getHabits, (list, answer) => {
          // Only the title and type are taken from the answer. Its days may be older than a tick
          // made in the meantime.
          const { title, habitType } = answer?._id ? answer : change;
          const habit = habitOf(list, id);
          if (habit) Object.assign(habit, { title, habitType });
        });
      },
    }),
    deleteHabit: build.mutation<HabitAnswers['deleteHabit'], string>({
      query: (id) => ({ url: path`/habits/${id}`, method: 'DELETE' }),
      invalidatesTags: ifFailed,
      async onQueryStarted(id, call) {
        await showAndStore(call, habitApi.endpoints.getHabits, (list) => {
          // Where the habit is already gone, the total must not go down again.
          if (!habitOf(list, id)) return;
          list.habits = list.habits?.filter(({ _id }) => _id !== id);
          // A total of 3 becomes 2. A missing total or 0 counts as 1, so that the result is 0 and
          // never negative.
          list.total = Math.max(0, (list.total || 1) - 1);
        });
      },
    }),
    toggleHabitDate: build.mutation<
      HabitAnswers['toggleHabitDate'],
      { id: string; /** A local day key. */ date: string }
    >({
      async queryFn({ id, date }, api, _extra, request) {
        const { getHabits } = habitApi.endpoints;
        // Read before the patch below: the change is the opposite of what the list shows now. If 4
        // May isn't ticked, `shouldBeDone` is true; the same goes for a list that isn't loaded.
        const { data: list } = getHabits.select()(api.getState() as never);
        // Undefined for a deleted habit: that it is gone doesn't mean that an untick has arrived.
        const isDoneIn = (habit?: Habit) => habit && listOf(habit.completedDates).includes(date);
        const shouldBeDone = !isDoneIn(habitOf(list, id));
        const hasArrived = (now: HabitList) => isDoneIn(habitOf(now, id)) === shouldBeDone;
        // The body names the day but not the state wanted, so a doubtful toggle is looked up in
        // the list. Without a cached list, the direction is only assumed, and no search is given.
        const sent = request({
          url: path`/habits/${id}/toggle`,
          method: 'PATCH',
          body: { date },
          ifInDoubt: list && findIn('/habits', hasArrived),
        }) as Promise<{ data: Habit }>;
        // Runs beside the request and isn't awaited. A `queryFn` gets no `queryFulfilled`, so
        // `sent` takes its place.
        void showAndStore({ ...api, queryFulfilled: sent }, getHabits, (shown, answer) => {
          const habit = habitOf(shown, id);
          if (!habit) return;
          // A missing list of days makes an empty set. Only `date` is changed: if a late answer
          // for 4 May lacks 5 May, the latter stays ticked.
          const days = new Set(habit.completedDates);
          // If no answer came and `hasArrived` has found the change, `answer` is just true.
          if (answer?._id ? isDoneIn(answer) : shouldBeDone) days.add(date);
          else days.delete(date);
          // Day keys such as 2026-05-04 sort by date when sorted as text.
          habit.completedDates = [...days].sort();
        });
        return sent;
      },
      invalidatesTags: ifFailed,
      onQueryStarted({ id }, call) {
        // The title is looked up at the start, since the habit may have left the list by the time
        // the answer comes.
        const { data: list } = habitApi.endpoints.getHabits.select()(call.getState() as never);
        void sayIfRefused(call, habitOf(list, id)?.title);
      },
    }),
  }),
});

export const useGetHabitsQuery = refetchOnMount(habitApi.useGetHabitsQuery);
export const {
  useCreateHabitMutation,
  useUpdateHabitMutation,
  useDeleteHabitMutation,
  useToggleHabitDateMutation,
} = habitApi;
