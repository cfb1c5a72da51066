/*
 * Furnishes an account with tasks, time spent, habits, a timetable, notes, countdowns and games.
 * addTools runs the steps in turn on one user, and some of them share a random generator, so their
 * order decides the figures. The time spent follows from the answers already in the exam's
 * records, which must therefore be there first. Most steps replace a whole list of the user, while
 * usage, focus logs and challenge runs are added to what exists.
 */
import type { Bank } from '../bank';
import { DAY_MS, HOUR_MS, addDays, dayOf, iso, startOf, timeOf } from '../days';
import { newId } from '../ids';
import { seeded, type Random } from '../random';
import { addProgress } from '../rules/arena';
import { abandon, newRun } from '../rules/sixMonths';
import { newStickyNote } from '../rules/stickyNotes';
import { addToUsage } from '../rules/usage';
import { examRecords, type User } from '../state';
import { addBrainGames } from './brainGames';

/** Tasks of the last days, the newest first, with the days from today until they are due. */
const TASKS: [text: string, priority: 'high' | 'medium' | 'low', due: number | null][] = [
  ['Read the notes on fundamental rights once more', 'high', 0],
  ['Solve last year’s paper against the clock', 'medium', 2],
  ['Make flash cards for the rivers of Maharashtra', 'low', 5],
  ['राज्यघटनेतील महत्त्वाची कलमे वहीत लिहून काढणे आणि त्यांची उजळणी करणे', 'high', 0],
  ['Write one answer on cooperative federalism (150 words)', 'medium', -1],
  ['Ask Meera for her notes on inflation', 'low', null],
  ['Revise the mistakes in economy', 'high', -3],
  ['आधुनिक भारत के समाज सुधारकों की सूची बनाना', 'medium', 1],
  ['Print the admit card for the mock test', 'low', 9],
  ['Thirty minutes of mental arithmetic', 'medium', 0],
  ['Map work: passes of the Himalaya', 'medium', null],
  ['Mock interview with the study group', 'low', 14],
];
/**
 * How many units of the bank become older tasks. All but one of them are done.
 */
const DONE_TASKS = 34;

/** Lists, timers and notes of somebody who has used them for months. */
export function addTools(user: User, dataName: string, bank: Bank, now: number): void {
  // Seeded by the email, so an account gets the same figures at each filling, and two accounts get
  // different ones.
  const random = seeded(`tools of ${user.profile.email}`);
  addTasks(user, bank, now);
  // The first step to draw from random. One more draw in here would change the habits, the
  // timetable logs and the games that follow.
  addTimes(user, dataName, now, random);
  addRoutine(user, now, random);
  addNotes(user, now);
  addPlans(user, now);
  addGames(user, now, random);
}

function addTasks(user: User, bank: Bank, now: number): void {
  const today = dayOf(now, user.tzOffset);
  // slice makes a copy, so reverse leaves the order of the bank's units alone. A bank with fewer
  // units simply gives fewer tasks.
  const chapters = bank.units.slice(0, DONE_TASKS).reverse();
  const tasks = [
    ...TASKS.map(([text, priority, due]) => ({ text, priority, due, isCompleted: false })),
    ...chapters.map(({ place }, index) => ({
      text: `Revise: ${place.subTopic}`,
      priority: (['medium', 'high', 'low'] as const)[index % 3]!,
      due: index % 5 === 4 ? null : -6 - index,
      isCompleted: index !== 3,
    })),
  ];
  // The first task is an hour old and each further one a day older. The first chapter stands at
  // index 12, so it was made 12 days ago and was due 6 days ago. Every fifth chapter has no due
  // date, and the fourth stays open and overdue.
  user.todos = tasks.map(({ due, ...task }, index) => {
    const createdAt = iso(now - HOUR_MS - index * DAY_MS);
    return {
      _id: newId(),
      ...task,
      exam: user.profile.selectedExam?.exam ?? '',
      dueDate: due === null ? null : addDays(today, due),
      isPinned: false,
      pinnedAt: null,
      createdAt,
    };
  });
}

/** Time in the app and at the desk, on the days on which questions were answered. */
function addTimes(user: User, dataName: string, now: number, random: Random): void {
  const today = dayOf(now, user.tzOffset);
  // Answers per calendar day of the user. Without answers the map is empty, and neither usage nor
  // focus logs are added.
  const answered = new Map<string, number>();
  for (const { at } of examRecords(user, dataName).answers) {
    const date = dayOf(at, user.tzOffset);
    answered.set(date, (answered.get(date) ?? 0) + 1);
  }
  for (const [date, count] of answered) {
    // Today gets small fixed figures, since the day isn't over. It also skips most of the draws,
    // so only the platform is drawn for it.
    const isToday = date === today;
    const reading = isToday ? 600 : 900 + Math.floor(random() * 2400);
    // 75 seconds for each answer on top of the reading: 20 answers today make 600 + 1,500 = 2,100
    // seconds.
    const seconds = reading + 75 * count;
    const platform = random() < 0.2 ? 'web' : 'android';
    const sessions = isToday ? 1 : 1 + Math.floor(random() * 4);
    // Each day is reported as one flush with an id of its own.
    addToUsage(user.usage, [{ flushId: newId(), date, seconds, sessions, platform }]);

    // The hour of the user's day at which the timer was stopped, counted from the start of that
    // date.
    const hour = isToday ? 7 : 21;
    user.focusLogs.push({
      date,
      // Books on the desk count here, too.
      seconds: isToday ? 1500 : seconds + Math.floor(random() * 3600),
      sessions: isToday ? 1 : 1 + Math.floor(random() * 3),
      activeSince: null,
      stoppedAt: iso(startOf(date, user.tzOffset) + hour * HOUR_MS),
    });
  }
}

/** What is counted down to, and the six months. */
function addPlans(user: User, now: number): void {
  const { tzOffset } = user;
  const today = dayOf(now, tzOffset);
  // Each exam starts at ten in the morning, local time, so many days from today.
  user.countdowns = [
    { name: 'State Services Prelims', days: 131 },
    { name: 'राज्यसेवा मुख्य परीक्षा', days: 260 },
    { name: 'Mock test of the study circle', days: 12 },
  ].map(({ name, days }) => ({
    _id: newId(),
    name,
    examDateTime: iso(startOf(addDays(today, days), tzOffset) + 10 * HOUR_MS),
  }));
  // The first is still running, 24 days in with 25 to go; the second ended two days ago.
  user.focusCountdowns = [
    { label: 'Finish the first reading', start: now - 24 * DAY_MS, end: now + 25 * DAY_MS },
    { label: '', start: now - 9 * DAY_MS, end: now - 2 * DAY_MS },
  ].map(({ label, start, end }) => ({ _id: newId(), label, start: iso(start), end: iso(end) }));

  // Dated 110 days back and given up 80 days back, so that it is over before the second run, dated
  // 78 days back.
  const first = newRun(
    { months: 3, goal: 'Finish the syllabus once' },
    now - 110 * DAY_MS,
    tzOffset,
  );
  abandon(first, now - 80 * DAY_MS);
  const commitments = {
    will: ['Ten questions before breakfast', 'One chapter a day'],
    wont: ['Phone at the desk'],
  };
  user.challengeRuns.push(
    first,
    newRun({ months: 6, goal: 'Clear the Prelims', commitments }, now - 78 * DAY_MS, tzOffset),
  );
}

const WORKDAYS = ['mon', 'tue', 'wed', 'thu', 'fri'] as const;
/**
 * Monday has to come first and Sunday last: addRoutine turns the number of a weekday into a
 * position in this list.
 */
const ALL_DAYS = [...WORKDAYS, 'sat', 'sun'] as const;

/** Habits and the timetable, and how well they were kept. */
function addRoutine(user: User, now: number, random: Random): void {
  const today = dayOf(now, user.tzOffset);
  // Dates from the oldest to yesterday, without today: lastDays(3) gives the days -3, -2 and -1.
  const lastDays = (count: number) =>
    Array.from({ length: count }, (_, index) => addDays(today, index - count));

  // The last figure in each row is the chance that a day was marked. The habits are 70, 61, 52 and
  // 43 days old, and the same number limits their dates, so none is marked before it existed.
  user.habits = (
    [
      ['Ten questions before breakfast', 'good', 0.9],
      ['वर्तमानपत्र वाचणे', 'good', 0.6],
      ['Phone in bed', 'bad', 0.4],
      ['Revise before sleeping', 'good', 0.7],
    ] as const
  ).map(([title, habitType, often], index) => ({
    _id: newId(),
    title,
    habitType,
    createdAt: iso(now - (70 - 9 * index) * DAY_MS),
    completedDates: lastDays(70 - 9 * index).filter(() => random() < often),
  }));

  // Must be set before the logs below, which refer to the ids made here. The blocks are 40 days
  // old and the logs go back 30, so no log is older than its block.
  user.timeBlocks = (
    [
      ['Morning walk', '05:45', '06:15', 'rose', 'health', ALL_DAYS],
      ['Practice and revision', '06:30', '08:00', 'blue', 'study', ALL_DAYS],
      ['Office', '10:00', '17:30', 'orange', 'work', WORKDAYS],
      ['Weekly test', '16:00', '17:00', 'purple', 'study', ['sun']],
      ['Reading', '20:00', '21:30', 'emerald', 'study', [...WORKDAYS, 'sat']],
    ] as const
  ).map(([title, startTime, endTime, color, category, days]) => ({
    _id: newId(),
    title,
    startTime,
    endTime,
    color,
    category,
    days: [...days],
    isActive: true,
    createdAt: iso(now - 40 * DAY_MS),
  }));
  user.timeBlockLogs = lastDays(30).flatMap((date) => {
    // getUTCDay counts from Sunday as 0. Monday gives at(0), 'mon', and Sunday gives at(-1), the
    // last entry, 'sun'.
    const weekday = ALL_DAYS.at(new Date(timeOf(date)).getUTCDay() - 1)!;
    // A number is drawn only for blocks planned on that weekday, and about four in five of them
    // get a log. The others leave no entry at all.
    return user.timeBlocks
      .filter(({ days }) => days.includes(weekday) && random() < 0.8)
      .map(({ _id: blockId, category }) => {
        // Only study blocks ran with a timer, for 40 minutes to just under an hour. The rest were
        // ticked off: completed, yet with the status not_started and no duration.
        const isTimed = category === 'study';
        return {
          blockId,
          date,
          isCompleted: true,
          status: isTimed ? ('completed' as const) : ('not_started' as const),
          actualDuration: isTimed ? 2400 + Math.floor(random() * 1200) : 0,
          lastStartTime: null,
        };
      });
  });
}

function addNotes(user: User, now: number): void {
  // Takes fractions, and a negative number gives a time to come: at(-0.8) in the reminder below is
  // 19.2 hours ahead.
  const at = (daysAgo: number) => iso(now - daysAgo * DAY_MS);
  // Last changed at half its age: a note made 40 days ago was edited 20 days ago.
  const note = (name: string, body: string, age: number) => ({
    _id: newId(),
    type: 'note' as const,
    name,
    body,
    createdAt: at(age),
    updatedAt: at(age / 2),
  });
  // Give a folder at least the age of its oldest child, as below, or the child would be older than
  // the folder that holds it.
  const folder = (name: string, children: User['notes'], age: number) => ({
    _id: newId(),
    type: 'folder' as const,
    name,
    children,
    createdAt: at(age),
    updatedAt: at(age),
  });
  user.notes = [
    folder(
      'Polity',
      [
        note('Writs', '<p>Habeas corpus, mandamus, <b>certiorari</b>, prohibition.</p>', 40),
        folder('Amendments', [note('42nd', '<p>1976: the “mini constitution”.</p>', 30)], 35),
      ],
      60,
    ),
    folder('महाराष्ट्राचा इतिहास', [note('शिवाजी महाराज', '<p>राज्याभिषेक: १६७४, रायगड.</p>', 12)], 20),
    note('Things to ask in class', '<ul><li>Money Bill or Finance Bill?</li></ul>', 5),
  ];
  // The notes differ in which fields they pass: some have no title, colour, body or tags, and the
  // last two have no position.
  user.stickyNotes = [
    newStickyNote({
      title: 'Writs',
      body: 'Habeas corpus · mandamus · prohibition · certiorari · quo warranto',
      tags: ['polity', 'articles'],
      x: 16,
      y: 20,
    }),
    newStickyNote({
      title: 'उजळणी',
      body: 'रोज सकाळी दहा प्रश्न. रविवारी फक्त चुका.',
      color: 'pink',
      reminderAt: at(-0.8),
      x: 46,
      y: 190,
    }),
    newStickyNote({
      title: 'To buy',
      color: 'green',
      checklist: [
        { _id: newId(), text: 'Atlas', done: true },
        { _id: newId(), text: 'Graph paper', done: false },
      ],
      x: 76,
      y: 360,
    }),
    newStickyNote({
      body: 'Repo rate: what banks pay the Reserve Bank. Reverse repo: what it pays them.',
      color: 'blue',
      tags: ['economy'],
    }),
    newStickyNote({
      title: 'Form filled in',
      body: 'Fee paid, photograph accepted.',
      color: 'orange',
      isArchived: true,
    }),
  ];
}

/**
 * Runs last, so what addBrainGames draws from random can't shift any other step.
 */
function addGames(user: User, now: number, random: Random): void {
  addBrainGames(user, now, random);
  // The daily game is reported as done yesterday, not today.
  addProgress(user.arena, {
    bests: { 'run:ladder': 1450, 'game:pairup': 860, 'game:timeline': 740 },
    dailyDone: dayOf(now - DAY_MS, user.tzOffset),
  });
}
