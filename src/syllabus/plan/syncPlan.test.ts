/*
 * Checks how a plan follows its syllabus: the diff between the two, the signature by which changes
 * can be ignored, and the update that applies them and reschedules what is open. The rebalancing
 * beneath it and the split into revision days are tested here too. Most cases share one plan of
 * the Polity chapters and vary the syllabus or the ticks around it.
 */
import {
  ECONOMY,
  item,
  planOf,
  POLITY,
  subjectOf,
  syllabus,
  tick,
  unit,
} from '../../../jest/samplePlan';
import type { SyllabusPlan } from '../../api/shapes/study';
import { subjectBreakdown } from './planStats';
import { buildStudiedSet } from './planUnits';
import { rebalancePlan } from './rebalance';
import { buildRevisionDays } from './revisionDays';
import {
  changeSignature,
  diffPlanAgainstSyllabus,
  hasNewChange,
  syncPlanWithSyllabus,
} from './syncPlan';

/**
 * A fixed day, passed in wherever work is rescheduled, as the default would be the current date.
 */
const TODAY = '2026-12-24';
const NOTHING = buildStudiedSet([]);
const listed = (items: SyllabusPlan['items']) =>
  items.map(({ subTopic, plannedDate }) => `${subTopic} ${plannedDate.slice(5)}`).join(', ');

test.each([
  // stored capacity; new capacity, whether it was raised
  [2, 3, true],
  [5, 5, false],
])('rebalanced, a capacity of %i becomes %i', (dailyCapacity, capacity, capacityRaised) => {
  // Nine chapters over the four days from the 24th to the 27th need 9 / 4, rounded up to 3 a day.
  // A capacity of 2 is raised to that, and one of 5 stays.
  const nine = ['a', 'b', 'c', 'd', 'e', 'f', 'g', 'h', 'i'].map((name) =>
    item(name, '2026-12-10'),
  );
  const plan = planOf({ endDate: '2026-12-27', dailyCapacity, items: nine });
  expect(rebalancePlan(plan, NOTHING, TODAY)).toMatchObject({ capacity, capacityRaised });
});

test('rebalancing leaves what is done on its day, and the rest in its order', () => {
  const plan = planOf({
    endDate: '2026-12-25',
    dailyCapacity: 1,
    items: [item('a', '2026-12-20'), item('b', '2026-12-10'), item('c', '2026-12-10')],
  });
  const studied = buildStudiedSet([tick(unit('b'), '2026-12-11')]);
  // Finished items come first and keep their date. Of the others, `a` stays ahead of `c`, although
  // it had been planned for a later day.
  expect(listed(rebalancePlan(plan, studied, TODAY).items)).toBe('b 12-10, a 12-24, c 12-25');
  // Past the deadline there is no day to fill, so both open chapters fall on today and the
  // capacity stays at 1 without counting as raised.
  const late = rebalancePlan(plan, studied, '2026-12-30');
  expect(listed(late.items)).toBe('b 12-10, a 12-30, c 12-30');
  expect(late).toMatchObject({ capacity: 1, capacityRaised: false });
});

/**
 * The weights must equal those the diff derives from the question counts, or unchanged chapters
 * would be reported as grown.
 */
const polity = Object.entries(POLITY).map(([title, count]) => ({
  ...item(title, '2026-12-10', Math.round(count / 15)),
  questionCount: count,
}));
const plan = planOf({ subjects: ['subject::Polity'], items: polity, endDate: '2026-12-27' });
/**
 * Replaces the first subject only. The second stays in the syllabus without being selected by the
 * plan, so its chapters must not turn up as added.
 */
const changed = (mainTopic: string, counts: Record<string, number>) => {
  const subject = subjectOf(mainTopic, 'Constitution', counts);
  return { subject: [subject, syllabus.subject[1]!] };
};
/** Renames a subtopic, which keeps its id. */
const renameIn = (tree: ReturnType<typeof changed>, from: string, to: string) => {
  // Edits the given tree in place, so each case hands in one that was just put together by
  // `changed`.
  const found = tree.subject[0]!.topics![0]!.subTopics!.find(
    ({ subTopicTitle }) => subTopicTitle === from,
  )!;
  found.subTopicTitle = to;
  return tree;
};
const rightsDone = buildStudiedSet([tick(unit('Rights'), '2026-12-11')]);

// The expected signatures are sorted by their sign: `*` for a new weight, `+` added, `-` removed,
// `~` renamed. Preamble growing to 60 questions gives 60 / 15, hence `:4`. An absent syllabus must
// not make every chapter look removed.
test.each([
  ['nothing', changed('Polity', POLITY), NOTHING, ''],
  ['no syllabus yet', undefined, NOTHING, ''],
  [
    'titles spelled otherwise',
    renameIn(changed('Polity', POLITY), 'Rights', ' Rights '),
    NOTHING,
    '',
  ],
  [
    'a chapter more, one less, one grown',
    changed('Polity', { Preamble: 60, Duties: 25, Courts: 10 }),
    NOTHING,
    '*subject|Polity|Constitution|Preamble:4|+subject|Polity|Constitution|Courts|-subject|Polity|Constitution|Rights',
  ],
  [
    'a finished chapter that is gone',
    changed('Polity', { Preamble: 30, Duties: 25 }),
    rightsDone,
    '',
  ],
  [
    'a new title',
    renameIn(changed('Polity', POLITY), 'Rights', 'Fundamental rights'),
    NOTHING,
    '~subject|Polity|Constitution|Fundamental rights',
  ],
] as const)('the syllabus against the plan: %s', (_name, categories, studied, signature) => {
  const diff = diffPlanAgainstSyllabus(plan, categories, studied);
  expect(changeSignature(diff)).toBe(signature);
  expect(diff.hasChanges).toBe(signature !== '');
  // With nothing ignored, any change is new; with its own signature ignored, none is.
  expect([hasNewChange(diff, ''), hasNewChange(diff, signature)]).toEqual([
    signature !== '',
    false,
  ]);
});

// The selection still names `Polity`, so the chapters are found only by searching the whole
// syllabus. Additions come from selected subjects alone, which is why Courts stays out.
test('a subject that was renamed keeps its chapters, and brings no others into the plan', () => {
  const categories = changed('Indian Polity', { ...POLITY, Courts: 10 });
  const synced = syncPlanWithSyllabus(plan, categories, rightsDone, TODAY);
  expect(synced).toMatchObject({ removedPending: [], added: [], renamed: [{}, {}] });
  // Finished chapters keep their old titles, by which they are ticked.
  expect(synced.items.map(({ mainTopic, subTopic }) => `${mainTopic}: ${subTopic}`)).toEqual([
    'Polity: Rights',
    'Indian Polity: Preamble',
    'Indian Polity: Duties',
  ]);
  // Applying the changes must settle them, or the same update would be offered again. The old
  // title of the finished chapter doesn't count as a change.
  const again = diffPlanAgainstSyllabus({ ...plan, items: synced.items }, categories, rightsDone);
  expect(again.hasChanges).toBe(false);
});

// Extra spaces don't make a new title: the subject still matches the selection, so Courts is added
// this time and nothing counts as renamed.
test('a subject whose title was corrected goes on as the same one', () => {
  const categories = changed(' Polity ', { ...POLITY, Courts: 10 });
  const { items, added, renamed } = syncPlanWithSyllabus(plan, categories, rightsDone, TODAY);
  expect([added, renamed]).toMatchObject([[{ subTopic: 'Courts' }], []]);
  expect(subjectBreakdown({ items }, rightsDone)).toMatchObject([{ done: 1, total: 4 }]);
});

test('an update takes what is new, drops what is gone unless it is done, and keeps what has grown', () => {
  const categories = changed('Polity', { Preamble: 60, Courts: 10 });
  const synced = syncPlanWithSyllabus(plan, categories, rightsDone, TODAY);
  // Duties is gone and open, so it is dropped; Rights is gone too but done, so it keeps its day.
  // Preamble now weighs 4, more than the capacity of 3, and takes the 24th alone, which leaves
  // Courts for the 25th.
  expect(listed(synced.items)).toBe('Rights 12-10, Preamble 12-24, Courts 12-25');
  // The open weight is 4 + 1 over four days. Rounded up that is 2 a day, below the plan's 3, which
  // therefore stays.
  expect(synced).toMatchObject({ capacity: 3, requiredPerDay: 5 / 4 });
  const updated = { ...plan, items: synced.items };
  expect(diffPlanAgainstSyllabus(updated, categories, rightsDone).hasChanges).toBe(false);
});

test('the days kept for revision share the whole plan, in the order of its days', () => {
  const days = (count: number) => {
    // The dates run backwards, from the 20th for index 0, so the slices come out right only if the
    // items are sorted first.
    const items = Array.from({ length: count }, (_, index) =>
      item(`${index}`, `2026-12-${20 - index}`, 1, index % 3 ? 'Polity' : Object.keys(ECONOMY)[0]),
    );
    return buildRevisionDays(planOf({ items, bufferDays: 4 }), NOTHING);
  };
  expect(days(10).map(({ items }) => items.length)).toEqual([3, 3, 3, 1]);
  // Three a day use up nine items by the third day, so the fourth is left out of `total` as well.
  expect(days(9).map(({ date, index, total }) => [date, index, total])).toEqual([
    ['2026-12-28', 1, 3],
    ['2026-12-29', 2, 3],
    ['2026-12-30', 3, 3],
  ]);
  // The earliest three are indices 9, 8 and 7, on the 11th to the 13th. Only 9 is divisible by 3,
  // which gives one Banking chapter and two of Polity.
  expect(days(10)[0]).toMatchObject({
    coversFrom: '2026-12-11',
    coversTo: '2026-12-13',
    subjects: [
      { mainTopic: 'Polity', count: 2 },
      { mainTopic: 'Banking', count: 1 },
    ],
  });
  expect(buildRevisionDays(planOf({ items: polity }), NOTHING)).toEqual([]);
});
