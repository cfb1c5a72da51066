/*
 * Starts the service on four sets of sample data and checks, mostly through its own endpoints,
 * that each set shows what it is meant to show. The clock is set before a service starts, because
 * the data is laid out around that moment. After that each test signs in, asks for lists or counts
 * and compares them, in places also with the records held in the service's state.
 */
import { ask, createServices, signIn } from '../../jest/serviceClient';
import type { DailyProgressRow, HierarchicalAnalyticsRow } from '../../src/api/shapes/profile';
import {
  MASTERY_STATES,
  buildTestLine,
  deriveMastery,
} from '../../src/features/practise/browse/mastery';
import type { PlanItem } from '../../src/api/shapes/study';
import { dayOf } from '../days';
import { noonOf } from './day';

const { start, stopAll } = createServices();
// Runs after a failed test too, so neither a fixed clock nor a running service reaches the next
// one.
afterEach(async () => {
  jest.restoreAllMocks();
  await stopAll();
});

/** What may lie ahead of somebody. */
const PLANNED = ['examDateTime', 'end', 'endAt', 'reminderAt', 'nextRevisionAt'];

// The hours are Indian time: 18:40 UTC on 22 December is 00:10 on the 23rd there, so the two
// calendars disagree about today.
it.each([
  ['ten past midnight', '2026-12-22T18:40:00Z'],
  ['a Sunday morning at half past seven', '2027-02-28T02:01:00Z'],
  ['an afternoon', '2026-09-16T09:00:00Z'],
])(
  'fills every list of the sample account and invents no future, seen on %s',
  async (_, moment) => {
    const now = Date.parse(moment);
    // Comes before the start, so that the data and the checks share one unmoving now.
    jest.spyOn(Date, 'now').mockReturnValue(now);
    const service = await start({ data: 'demo' });
    const { token, user } = await signIn(service);
    const get = (path: string) => ask(service, path, { token });
    // The offset is minutes from local time to UTC, as getTimezoneOffset gives it: -330 for India,
    // 5 hours 30 ahead.
    const today = dayOf(now, -330);

    const records = service.state.users[user._id]!;
    // Searching the JSON reaches timestamps at any depth, without a list of fields to keep up to
    // date. Only values with a time of day match, so plain dates such as a plannedDate are passed
    // over. Comparing with an empty list makes a failure print the offending pairs.
    const ahead = [...JSON.stringify(records).matchAll(/"(\w+)":"(\d{4}-\d\d-\d\dT[^"]+)"/g)]
      .filter(([, field, at]) => Date.parse(at!) > now && !PLANNED.includes(field!))
      .map(([text]) => text);
    expect(ahead).toEqual([]);
    const [{ answers }] = Object.values(records.exams) as [(typeof records.exams)[string]];
    // These times are numbers, which the search for quoted timestamps can't find.
    expect(answers.filter(({ at }) => at > now)).toEqual([]);

    const lists = {
      due: (await get('/quiz/due-review')).data,
      fading: (await get('/quiz/power-check')).data,
      unsolved: (await get(`/profile/random-questions/${user._id}?questionType=undone`)).data
        .questions,
      chapters: (await get('/revision-schedule/due?tzOffset=-330')).data.due,
      retained: (await get('/revision-schedule/due?tzOffset=-330')).data.retained,
      questions: (await get('/bookmarks/questions')).data,
      cards: (await get('/bookmarks/questions?itemType=flashcard')).data,
      boxes: (await get('/block-bookmarks')).data,
      archived: (await get('/sticky-notes?archived=true')).notes,
      timeline: (await get(`/report?period=month&date=${today}&tzOffset=-330`)).data.timeline,
      tasks: records.todos.filter(({ dueDate }) => dueDate === today),
      planned: records.exams.cvn_content!.plan!.items.filter(
        ({ plannedDate }) => plannedDate > today,
      ),
    };
    // Keeps the names, so that a failure tells which lists are empty.
    const empty = Object.entries(lists).filter(([, list]) => list.length === 0);
    expect(empty).toEqual([]);

    const { streak } = (await get(`/report?period=day&date=${today}&tzOffset=-330`)).data;
    const usage = await get(`/app-usage/summary?today=${today}`);
    expect(streak.current).toBeGreaterThan(5);
    // Two endpoints report the streak separately and have to agree.
    expect(usage.streakDays).toBe(streak.current);
    expect((await get('/quiz/weekly/progress')).data.totals.streak).toBeGreaterThan(5);
  },
);

it('holds every judgement of somebody’s progress, and every way to word a test', async () => {
  const service = await start({ data: 'syllabus' });
  const { token, user } = await signIn(service);
  const now = service.clock.now();
  // The answer is grouped, and flattening it gives one list of rows. An empty parent asks for the
  // top level.
  const rowsOf = async (level: string, parentId = ''): Promise<HierarchicalAnalyticsRow[]> => {
    const query = new URLSearchParams({ include: 'hierarchical', level, parentId });
    const { analytics } = await ask(service, `/profile/analytics/${user._id}?${query}`, { token });
    return Object.values(analytics).flat() as HierarchicalAnalyticsRow[];
  };
  const subjects = await rowsOf('subjects');
  // Goes down through the first subject and its first topic only, so those must hold the cases
  // that the subjects don't show.
  const topics = await rowsOf('topics', subjects[0]!.mainTopic);
  const subTopics = await rowsOf('subtopics', topics[0]!.topicName);
  // A row above the subtopics has no subTopic and is compared as an empty string.
  const isTicked = ({ subTopic }: HierarchicalAnalyticsRow) =>
    Object.values(service.state.users)[0]!.exams.cvn_content!.ticks.some(
      (tick) => tick.subTopic === (subTopic ?? ''),
    );
  const judged = [...subjects, ...topics, ...subTopics].map((row) =>
    deriveMastery(row, { now, isStudied: isTicked(row) }),
  );

  const states = new Set(judged.map(({ state }) => state));
  // Compares both ways: a state that no row reaches fails, and so does one missing from
  // MASTERY_STATES.
  expect([...states].sort()).toEqual(Object.keys(MASTERY_STATES).sort());
  // A mastery without a test line adds nothing here.
  const lines = judged.flatMap((mastery) => buildTestLine(mastery) ?? []);
  const worded = lines.map(({ label, warn }) => (warn ? `${label}, ${warn}` : label));
  // Repeats are removed first, so this checks which wordings occur, not how often. A new wording
  // in the data has to be added here.
  expect([...new Set(worded)].sort()).toEqual([
    'Last test',
    'Last test, only 4/10 answered',
    'Last test, retest',
    'Tests',
    'Tests, 1 unfinished',
    'Tests, 3 unfinished',
    'Tests, retest',
    'Tests, unfinished',
  ]);
  expect(new Set(lines.map(({ tone }) => tone))).toEqual(new Set(['good', 'warn', 'bad']));
});

it('has somebody practise on each of six days, also when it starts just before midnight', async () => {
  // Ten minutes before midnight in UTC, when an hour's error in dating the answers could move them
  // into another day.
  jest.spyOn(Date, 'now').mockReturnValue(Date.parse('2026-12-24T23:50:00Z'));
  const service = await start({ data: 'planning' });
  const { token, user } = await signIn(service);
  const { data } = await ask(service, `/profile/daily-progress/${user._id}?days=7`, { token });
  // The oldest day comes first, and the closing 0 is today, still without practice.
  expect((data as DailyProgressRow[]).map((row) => row.totalQuestions)).toEqual([
    20, 20, 20, 20, 20, 20, 0,
  ]);
});

it('has somebody amid a day’s work, whenever it starts', async () => {
  // One moment lies just before midnight in UTC and one just after, the second on a Sunday.
  for (const moment of ['2026-12-24T23:50:00Z', '2026-12-27T00:10:00Z']) {
    jest.spyOn(Date, 'now').mockReturnValue(Date.parse(moment));
    const service = await start({ data: 'day' });
    // The service starts at the odd hour and is then moved to noon, before anyone signs in, so
    // that the counts below hold for both moments.
    service.clock.set(noonOf(Date.now()));
    const { token, user } = await signIn(service);
    const get = (path: string) => ask(service, path, { token });
    const today = dayOf(service.clock.now());
    const { data: days } = await get(`/profile/daily-progress/${user._id}?days=1`);
    const { data: plan } = await get('/syllabus-plan');
    const { data: weak } = await get('/quiz/weak-topics?limit=1');
    // All counts are compared as one object, so a failure shows every number that differs.
    expect({
      answered: days[0].totalQuestions,
      mistakes: (await get('/quiz/due-review')).stats.dueNow,
      weakest: weak[0].dueNow,
      fading: (await get('/quiz/power-check')).stats.fading,
      revisions: (await get('/revision-schedule/due?tzOffset=-330')).data.due.length,
      chapters: plan.items.filter((item: PlanItem) => item.plannedDate === today).length,
      ticks: (await get('/study-progress')).data.length,
    }).toEqual({
      ...{ answered: 12, mistakes: 9, weakest: 6, fading: 4, revisions: 3, chapters: 4, ticks: 5 },
    });
  }
});
