/*
 * Checks the rules for labels, workload and filters with times set relative to a fixed noon, or to
 * a quarter to midnight where the date must change within the hour. One helper builds the entries,
 * and each case overrides only what it is about.
 */
import type { RevisionEntry } from '../../api/shapes/study';
import { dueWhen, upcomingWhen } from './scheduleDates';
import { filterLists, subjectsOf } from './scheduleLists';
import { workloadOf } from './workload';

const HOUR = 3_600_000;
const DAY = 24 * HOUR;
const at = (time: number) => new Date(time).toISOString();
const noon = new Date(2026, 11, 24, 12).getTime();
/**
 * Half an hour after this it is the 25th, so a very short wait can already mean "tomorrow".
 */
const nearMidnight = new Date(2026, 11, 24, 23, 45).getTime();

const entry = (subTopicId: string, fields: Partial<RevisionEntry> = {}): RevisionEntry => ({
  subTopicId,
  collectionName: 'polity',
  mainTopic: 'Polity',
  topic: 'The Union',
  subTopic: subTopicId,
  stage: 1,
  nextRevisionAt: at(noon),
  completedAt: null,
  ...fields,
});
const due = (time: number) => entry('a', { nextRevisionAt: at(time) });
const ids = (entries: RevisionEntry[]) => entries.map(({ subTopicId }) => subTopicId).join();

// A negative wait lies in the past. The step comes at exactly 24 hours: 23 hours late is still
// "due today".
test.each([
  [5 * HOUR, 'due today'],
  [-23 * HOUR, 'due today'],
  [-DAY, '1d overdue'],
  [-49 * HOUR, '2d overdue'],
])('due after %d ms: %s', (wait, label) => {
  expect(dueWhen(due(noon + wait), noon).label).toBe(label);
});

// One millisecond beyond a day is enough for "in 2d", as a day that has begun counts in full. The
// last number is the entry's place in the workload, with -1 for none: seven days ahead is just
// past its end.
test.each([
  [noon, -HOUR, 'later today', 0],
  [noon, HOUR / 2, 'later today', 0],
  [nearMidnight, HOUR / 2, 'tomorrow', 1],
  [noon, DAY, 'tomorrow', 1],
  [noon, DAY + 1, 'in 2d', 2],
  [noon, 30 * HOUR, 'in 2d', 2],
  [noon, 7 * DAY, 'in 7d', -1],
])('at %d, planned after %d ms: %s, and its day of the workload', (now, wait, label, day) => {
  const planned = due(now + wait);
  // The date after the dot is left out, as its form isn't what is tested here.
  expect(upcomingWhen(planned, now).label.split(' · ')[0]).toBe(label);
  const counts = workloadOf({ due: [], upcoming: [planned] }, now).map(({ count }) => count);
  expect(counts.indexOf(1)).toBe(day);
});

test('the workload begins with what is due and names the days that follow', () => {
  // The upcoming entry was planned for an hour ago and joins the two due ones under today, which
  // makes 3.
  const days = workloadOf({ due: [entry('a'), entry('b')], upcoming: [due(noon - HOUR)] }, noon);
  expect(days.map(({ count }) => count)).toEqual([3, 0, 0, 0, 0, 0, 0]);
  expect(days.map(({ name }) => name).slice(0, 3)).toEqual(['Today', 'Friday', 'Saturday']);
});

test('subject and search hold for all lists, a window never for what is due', () => {
  const lists = {
    due: [entry('old', { nextRevisionAt: at(noon - 90 * DAY) }), entry('x', { mainTopic: '' })],
    upcoming: [3, 8].map((days) => entry(`in${days}`, { nextRevisionAt: at(noon + days * DAY) })),
    retained: [3, 8].map((days) => entry(`for${days}`, { completedAt: at(noon - days * DAY) })),
  };
  // It has no completion time, so it shows without a window and drops out as soon as one is set.
  lists.retained.push(entry('undated'));
  const all = { subject: null, search: '', window: null };
  const shown = (filters: Partial<Parameters<typeof filterLists>[1]>) => {
    const { due, upcoming, retained } = filterLists(lists, { ...all, ...filters });
    return [due, upcoming, retained].map(ids);
  };
  expect(shown({})).toEqual(['old,x', 'in3,in8', 'for3,for8,undated']);
  // Seven days to either side of noon take in the entries three days away and leave out those at
  // eight. The due entry from 90 days ago must stay all the same.
  const window = { days: 7, from: noon - 7 * DAY, to: noon + 7 * DAY };
  expect(shown({ window })).toEqual(['old,x', 'in3', 'for3']);
  expect(shown({ subject: 'Other' })).toEqual(['x', '', '']);
  expect(shown({ search: ' UNION ', subject: 'Polity', window })).toEqual(['old', 'in3', 'for3']);
  expect(shown({ search: 'in8' })).toEqual(['', 'in8', '']);
  // Six entries over all three lists keep the default subject; only "x", with its empty main
  // topic, falls under "Other".
  expect(subjectsOf(lists)).toEqual([
    ['Polity', 6],
    ['Other', 1],
  ]);
});
