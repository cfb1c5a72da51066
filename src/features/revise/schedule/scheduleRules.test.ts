/*
 * Checks the labels, the workload and the filters of the schedule against fixed times around 24
 * December 2026. Entries come from one helper with defaults, so each case states just the fields
 * it depends on. The label cases also run the workload, which shows that both put an entry on the
 * same day.
 */
import type { RevisionEntry } from '../../../api/shapes/study';
import { dueWhen, retainedWhen, upcomingWhen } from './scheduleDates';
import { filterLists, subjectsOf } from './scheduleLists';
import { windowAround } from './scheduleWindow';
import { workloadOf } from './workload';

const HOUR = 3_600_000;
const DAY = 24 * HOUR;
const at = (time: number) => new Date(time).toISOString();
/**
 * Months count from 0, so 11 is December. The time is local, as are the days that the rules
 * compare.
 */
const noon = new Date(2026, 11, 24, 12).getTime();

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

// Calendar days decide, not hours: at 21:00, a time ten hours ahead is "tomorrow", while 02:00 on
// the 26th, 29 hours ahead, is already "in 2d". A null day marks a due entry, and -1 one that lies
// beyond the workload's seven days.
test.each([
  // The time now, the due time, the row's label, and the day of the workload.
  ['08:00', '24T20:00', 'due today', null],
  ['08:00', '23T23:59', '1d overdue', null],
  ['21:00', '22T07:00', '2d overdue', null],
  ['08:00', '24T18:36', 'later today', 0],
  ['08:00', '25T18:36', 'tomorrow', 1],
  ['21:00', '25T07:00', 'tomorrow', 1],
  ['21:00', '26T02:00', 'in 2d', 2],
  ['21:00', '26T07:00', 'in 2d', 2],
  ['08:00', '30T18:36', 'in 6d', 6],
  ['08:00', '31T07:00', 'in 7d', -1],
])('at %s, what is due on %s is "%s"', (time, moment, label, day) => {
  // A date and time without a zone is read as local, so the cases hold in any time zone.
  const now = Date.parse(`2026-12-24T${time}`);
  const planned = due(Date.parse(`2026-12-${moment}`));
  const when = day === null ? dueWhen(planned, now) : upcomingWhen(planned, now);
  const date = day === null ? '' : ` · Dec ${moment.slice(0, 2)}`;
  expect(when.label).toBe(label + date);
  const counts = workloadOf({ due: [], upcoming: [planned] }, now).map(({ count }) => count);
  // The single planned entry puts a 1 in its day; `indexOf` gives -1 if no day has it.
  if (day !== null) expect(counts.indexOf(1)).toBe(day);
});

test.each([
  ['2026-12-28', '2027-01-01', 'retained Dec 28'],
  ['2026-06-28', '2027-01-01', 'retained Jun 28, 2026'],
  [null, '2027-01-01', 'retained'],
])('completed on %s, on %s', (day, today, said) => {
  // Null passes through unchanged. The evening hour is local too, though it is stored in UTC.
  const completedAt = day && at(Date.parse(`${day}T21:00`));
  expect(retainedWhen(entry('a', { completedAt }), today)).toBe(said);
});

test('the workload starts with the due entries, followed by named weekdays', () => {
  // The upcoming entry's time passed an hour ago, yet it counts for today: two due and one
  // upcoming make 3.
  const days = workloadOf({ due: [entry('a'), entry('b')], upcoming: [due(noon - HOUR)] }, noon);
  expect(days.map(({ count }) => count)).toEqual([3, 0, 0, 0, 0, 0, 0]);
  expect(days.map(({ name }) => name).slice(0, 3)).toEqual(['Today', 'Friday', 'Saturday']);
});

test('subject and search filter all lists, a time window never the due list', () => {
  // The empty main topic puts this entry under "Other"; the escaped ampersand must be found by a
  // search for a plain one.
  const rights = { mainTopic: '', topic: 'Rights &amp; duties' };
  const lists = {
    due: [entry('old', { nextRevisionAt: at(noon - 90 * DAY) }), entry('x', rights)],
    upcoming: [3, 8].map((days) => entry(`in${days}`, { nextRevisionAt: at(noon + days * DAY) })),
    retained: [3, 8].map((days) => entry(`for${days}`, { completedAt: at(noon - days * DAY) })),
  };
  lists.retained.push(entry('undated'));
  const all = { subject: null, search: '', window: null };
  const shown = (filters: Partial<Parameters<typeof filterLists>[1]>) => {
    const { due, upcoming, retained } = filterLists(lists, { ...all, ...filters });
    return [due, upcoming, retained].map(ids);
  };
  expect(shown({})).toEqual(['old,x', 'in3,in8', 'for3,for8,undated']);
  // The window runs from the start of 17 December up to the start of 1 January. Entries three days
  // away lie within it, those eight days away, at noon on 16 December and 1 January, don't.
  const window = windowAround(noon, 7);
  expect(shown({ window })).toEqual(['old,x', 'in3', 'for3']);
  expect(shown({ subject: 'Other' })).toEqual(['x', '', '']);
  // Case and outer spaces don't matter. The match comes from the topic, "The Union", as the
  // subtopics here are only ids.
  expect(shown({ search: ' UNION ', subject: 'Polity', window })).toEqual(['old', 'in3', 'for3']);
  expect(shown({ search: 'in8' })).toEqual(['', 'in8', '']);
  expect(shown({ search: 'rights & duties' })).toEqual(['x', '', '']);
  expect(subjectsOf(lists)).toEqual([
    ['Polity', 6],
    ['Other', 1],
  ]);
});
