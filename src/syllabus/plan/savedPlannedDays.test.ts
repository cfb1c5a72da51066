/*
 * Checks that past days are still judged by the number of chapters they once had after a rebalance
 * has moved the open ones away. The tests save a plan's numbers, rebalance it, save again, and
 * then build the history from the moved plan and the saved note. All of them share the key-value
 * storage, which is emptied and given a signed-in user before each test.
 */
import { planByWizard, tick } from '../../../jest/samplePlan';
import type { SyllabusPlan } from '../../api/shapes/study';
import { addDays } from '../../core/dates';
import { AUTH_USER_KEY, purgeTenantScopedStorage } from '../../core/examScope';
import { kv, storage } from '../../core/kv';
import { attachSession } from '../../core/session/session';
import { savePlannedDays, readPlannedDays } from './savedPlannedDays';
import { buildStudiedSet } from './planUnits';
import { rebalancePlan } from './rebalance';
import { buildStudyHistory } from './studyHistory';

const START = '2026-12-01';
const dayAt = (index: number) => addDays(START, index);

/** Two chapters a day for five days. */
const made = planByWizard(Array<number>(10).fill(1), { startDate: START, endDate: dayAt(4) });
/**
 * Ticks chapters on the very day they were planned for; indices 0 and 1 are the first day, 2 and 3
 * the second.
 */
const on = (...indices: number[]) =>
  indices.map((index) => tick(made.items[index]!, made.items[index]!.plannedDate));

/** Switches to a user and exam, which deletes the previous one's data. */
function useAs(userId: string, dataName = 'exam a') {
  purgeTenantScopedStorage();
  const user = { _id: userId, selectedExam: { dataName } as never };
  kv.setJSON(AUTH_USER_KEY, user);
  attachSession(() => ({ user, token: 'token' }));
}

beforeEach(() => {
  // Clearing comes first, as it would also wipe the user that `useAs` stores.
  storage.clearAll();
  useAs('asha');
});

const rebalanced = (plan: SyllabusPlan, ticks: ReturnType<typeof on>, today: string) => ({
  ...plan,
  ...rebalancePlan(plan, buildStudiedSet(ticks), today),
});

function pastDays(plan: SyllabusPlan, ticks: ReturnType<typeof on>, today: string) {
  // Read here and passed in, since the history doesn't look into the storage itself. The note
  // therefore depends on who is signed in at this moment.
  const note = readPlannedDays(plan);
  const { past, currentStreak } = buildStudyHistory(
    plan,
    ticks,
    buildStudiedSet(ticks),
    today,
    note,
  );
  const days = past.map(({ status, doneCount, plannedCount }) =>
    [status, doneCount, plannedCount].join(' '),
  );
  return [...days, `streak ${currentStreak}`];
}

// Each case runs between the last save and the reading. The other user and exam save a plan with
// the same identity, so only the storage key can keep their numbers apart from these.
test.each<[string, () => void]>([
  ['nothing', () => {}],
  ['a sign-out', () => useAs('')],
  ['another user with such a plan', () => (useAs('ravi'), savePlannedDays(made, [], dayAt(2)))],
  [
    'another exam with such a plan',
    () => (useAs('asha', 'exam b'), savePlannedDays(made, [], dayAt(2))),
  ],
])('past days keep their numbers over a rebalance and %s', (_, between) => {
  // All chapters of the first day are done and half of the second; then the app stays closed for a day.
  const ticks = on(0, 1, 2);
  savePlannedDays(made, ticks, dayAt(1));
  // Moves the open chapter of the second day and both of the third to later days. Judged by what
  // is left there, the second day would have 1 chapter instead of 2, and the third none.
  const moved = rebalanced(made, ticks, dayAt(3));
  savePlannedDays(moved, ticks, dayAt(3));
  between();
  useAs('asha');
  const past = ['cleared 2 2', 'partial 1 2', 'missed 0 2', 'streak 0'];
  expect(pastDays(moved, ticks, dayAt(3))).toEqual(past);
});

test('a plan finished early misses none of the days for which nothing had been planned', () => {
  // The chapters of the third and the last day are done on the first; a rebalance then leaves nothing for the
  // fourth.
  const first = [0, 1, 4, 5, 8, 9].map((index) => tick(made.items[index]!, START));
  savePlannedDays(made, first, START);
  // Four chapters are left at two a day: 2 and 3 stay on the second day, 6 and 7 move to the
  // third. With 4 and 5, done early, the third day then has four.
  const moved = rebalanced(made, first, dayAt(1));
  savePlannedDays(moved, first, dayAt(1));
  const ticks = [
    ...first,
    ...on(2, 3),
    ...[6, 7].map((index) => tick(made.items[index]!, dayAt(2))),
  ];
  // Four entries for five days: the fourth day is a rest day, which the history leaves out, so it
  // doesn't break the streak. The last day counts as cleared although its chapters were done on
  // the first.
  const past = pastDays(moved, ticks, dayAt(5));
  expect(past).toEqual(['cleared 2 2', 'cleared 2 2', 'cleared 4 4', 'cleared 2 2', 'streak 4']);
  storage.clearAll();
  expect(pastDays(moved, ticks, dayAt(5))).toEqual(past);
});

test('a note is that of one plan', () => {
  savePlannedDays(made, [], START);
  // The revision days are part of a plan's identity; the daily capacity and the items aren't, as a
  // rebalance may change them.
  expect(readPlannedDays({ ...made, bufferDays: 3 })).toBeNull();
  expect(readPlannedDays({ ...made, dailyCapacity: 9, items: [] })).toMatchObject({
    [START]: 2,
  });
});
