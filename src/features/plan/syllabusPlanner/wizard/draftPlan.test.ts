/*
 * Tests how a draft's subjects are selected and ordered, and how a draft becomes an end date and a
 * plan that is accepted or refused. Each test starts from given, which builds the subjects from a
 * sample syllabus and opens a draft as if nothing had been stored. The fixed TODAY makes the
 * expected dates exact.
 */
import { subjectOf, syllabus as subjectsOnly, tick, unit } from '../../../../../jest/samplePlan';
import { buildStudiedSet } from '../../../../syllabus/plan/planUnits';
import { readDraft, type SyllabusPlannerDraft } from '../plannerDraft';
import { checkPlan, endDateOf, planOfDraft } from './draftPlan';
import {
  moveSubject,
  plannedSubjects,
  selectionOf,
  normaliseDraft,
  subjectsOf,
  toggleAll,
  toggleSubject,
} from './planSubjects';

/**
 * A Wednesday, which matters for the cases with off days: they number the weekdays from Sunday as
 * 0, so this is 3.
 */
const TODAY = '2027-03-10';
const [POLITY, ECONOMY, HISTORY, RAILWAYS] = [
  'subject::Polity',
  'subject::Economy',
  'subject::History',
  'exam::Railways',
] as const;
/**
 * Extends the shared sample by a third subject and by a single exam, so that both scopes exist.
 */
const categories = {
  subject: [...subjectsOnly.subject, subjectOf('History', 'Chapter', { Mauryas: 10 })],
  exam: [subjectOf('Railways', 'Chapter', { Paper: 100 })],
};

/** History is done, unless other ticks are given. */
function given(ticks = [tick(unit('Mauryas', 'History'), TODAY, 'subject')], tree = categories) {
  // Has to come first, as the counts of unfinished subtopics in subjects depend on it.
  const studied = buildStudiedSet(ticks);
  const subjects = subjectsOf(tree, studied);
  const opened = normaliseDraft(subjects, readDraft(null, TODAY));
  return { categories: tree, ticks, studied, subjects, today: TODAY, opened };
}

test('ticks at least one subject, and only those of which something is left', () => {
  const { subjects, opened } = given();
  expect(opened.selectedSubjects).toEqual([POLITY, ECONOMY]);
  const one = toggleSubject(subjects, opened, POLITY);
  expect(one.selectedSubjects).toEqual([ECONOMY]);
  expect(toggleSubject(subjects, one, ECONOMY).selectedSubjects).toEqual([ECONOMY]);
  expect(toggleAll(subjects, one).selectedSubjects).toEqual([POLITY, ECONOMY]);
  expect(toggleAll(subjects, opened).selectedSubjects).toEqual([POLITY]);

  // Shown together with subjects, no exam is selected; on their own, all are.
  expect(normaliseDraft(subjects, { ...one, scope: 'both' }).selectedSubjects).toEqual([ECONOMY]);
  // The selection held just Economy, which is no exam, so it falls back to all unfinished exams.
  const exams = normaliseDraft(subjects, { ...one, scope: 'exam' });
  expect(exams).toMatchObject({ selectedSubjects: [RAILWAYS], subjectOrder: [RAILWAYS] });

  // A subject that has been ticked as studied since leaves the selection.
  const later = given([tick(unit('Preamble'), TODAY, 'subject')]).subjects;
  // This syllabus has other ticks: Polity is finished, while History is open again. Economy
  // remains from the old selection; in the next check nothing remains, so both unfinished subjects
  // are selected.
  expect(selectionOf(later, opened)).toEqual([ECONOMY]);
  expect(selectionOf(later, { ...opened, selectedSubjects: [POLITY] })).toEqual([ECONOMY, HISTORY]);
});

test('a syllabus without the stored scope is planned by the one that it has', () => {
  const { subjects } = given([], subjectsOnly);
  // The sample has no exams to plan, so normaliseDraft takes the scope of the first subject
  // instead.
  const stored = readDraft('{"scope":"exam"}', TODAY);
  expect(normaliseDraft(subjects, stored)).toMatchObject({
    scope: 'subject',
    selectedSubjects: [POLITY, ECONOMY],
  });
});

test('moves a subject past its neighbour; one that was not listed comes last', () => {
  // Without ticks History is unfinished too, which gives three subjects to move.
  const { subjects, opened } = given([]);
  const orderOf = (draft: SyllabusPlannerDraft) =>
    plannedSubjects(subjects, draft).map(({ key }) => key);
  const moved = moveSubject(subjects, opened, HISTORY, -1);
  expect(orderOf(moved)).toEqual([POLITY, HISTORY, ECONOMY]);
  // The first subject can't move up, and toBe checks that the very same draft comes back, not a
  // copy.
  expect(moveSubject(subjects, moved, POLITY, -1)).toBe(moved);

  const without = toggleSubject(subjects, moved, POLITY);
  // With Polity unticked, the order was History, Economy. The swap stores Economy, History without
  // Polity, which therefore comes last once it is ticked again.
  const swapped = moveSubject(subjects, without, HISTORY, 1);
  expect(orderOf(toggleSubject(subjects, swapped, POLITY))).toEqual([ECONOMY, HISTORY, POLITY]);
});

// In the first case the default length counts from TODAY: 90 days lead to 2027-06-08. In the pace
// case, 12 units at 5 a day take 3 days, and 5 more for revision make 8, the first being TODAY, so
// it ends on the 17th. With Thursdays and Fridays off, the eighth free day is the 21st.
test.each<[string, Partial<SyllabusPlannerDraft>, string]>([
  ['a number of days from today, though dated back', { startDate: '2027-02-28' }, '2027-06-08'],
  ['days from a start to come', { startDate: '2027-03-20', days: 30 }, '2027-04-19'],
  ['at least a day', { days: 0 }, '2027-03-11'],
  // 12 units, 5 a day, and 5 days of revision.
  ['a pace', { planMode: 'pace', pace: 5 }, '2027-03-17'],
  ['a pace by subtopics', { planMode: 'pace', pace: 5, weighting: 'count' }, '2027-03-16'],
  ['a pace around off days', { planMode: 'pace', pace: 5, offDays: [4, 5] }, '2027-03-21'],
])('ends after %s', (_what, choices, endDate) => {
  const { opened, ...syllabus } = given();
  expect(endDateOf({ ...opened, ...choices }, syllabus)).toBe(endDate);
});

// The end date is checked before the contents. At a pace of 15, the 12 units fit into today, so
// the plan would end today. A million days exceed MAX_DAYS, so no preview is generated, and the
// negated comparison there also catches a distance that is NaN.
test.each<[string, Partial<SyllabusPlannerDraft>, string]>([
  ['an end today', { planMode: 'pace', pace: 15, bufferDays: 0 }, 'Check the dates'],
  ['no day that is free', { days: 1, offDays: [3, 4] }, 'Nothing to plan'],
  ['more days than there are', { days: 1_000_000 }, 'Nothing to plan'],
  ['a start that is no day', { startDate: 'soon' }, 'Nothing to plan'],
])('refuses %s', (_what, choices, title) => {
  const { opened, ...syllabus } = given();
  const made = planOfDraft({ ...opened, ...choices }, syllabus);
  expect(checkPlan(made, TODAY)).toMatchObject({ objection: { title } });
});

test('refuses a plan of nothing but what was done already', () => {
  const { opened, ...syllabus } = given([tick(unit('Preamble'), '2027-03-09')]);
  // The plan runs from Tuesday the 9th to Thursday the 11th, and all three are off days.
  const choices = { startDate: '2027-03-09', days: 1, offDays: [2, 3, 4] };
  const made = planOfDraft({ ...opened, ...choices }, syllabus);
  // The unit ticked on the 9th is still an item, so the check for an empty plan passes, and the
  // refusal comes from isTooTight, which finds no study days.
  expect(made.preview?.items).toHaveLength(1);
  expect(checkPlan(made, TODAY)).toMatchObject({ objection: { title: 'Too tight' } });
});
