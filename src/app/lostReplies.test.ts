/*
 * Lists changes to a user's daily tools, such as tasks, habits, notes, timetable and focus timer,
 * for testLostReplies to try when a reply is lost. New items are built by made from a path, an
 * action, a reading and a list; changes to what exists already are written out in full. In both,
 * left looks at the service's record rather than at the app, and once is what it shows after the
 * change has counted a single time.
 */
import { testLostReplies, type Change } from '../../jest/lostReplies';
import type { User } from '../../service/state';
import { localDateKey } from '../core/dates';

const tasks = async () => (await import('../api/todoApi')).todoApi.endpoints;
const habits = async () => (await import('../api/habitApi')).habitApi.endpoints;
const countdowns = async () => (await import('../api/countdownApi')).countdownApi.endpoints;
const notes = async () => (await import('../api/notesApi')).notesApi.endpoints;
const stickyNotes = async () => (await import('../api/stickyNotesApi')).stickyNotesApi.endpoints;
const focus = async () => (await import('../api/focusApi')).focusApi.endpoints;
const timetable = async () => (await import('../api/timetableApi')).timetableApi.endpoints;

/** With the blanks that a phone's keyboard adds. A service may trim them, and write several as one. */
const NAME = 'Read  5 maps ';
/**
 * Worked out once, when the tests are loaded, so the requests and the logs looked up later share
 * one date.
 */
const today = localDateKey();
const [start, end] = ['2030-01-01T04:30:00.000Z', '2030-02-01T04:30:00.000Z'];

/** Creates something new on a screen that has its list. */
const made = (
  path: string,
  begin: () => Promise<unknown>,
  read: () => Promise<unknown>,
  listOf: (user: User) => object[],
): Change => ({
  method: 'POST',
  path,
  // The list is read before the new item is made, so the app knows what was there without it.
  async begin(_user, dispatch) {
    await dispatch((await read()) as never);
    return begin();
  },
  // Looks for '5 maps' in the item's JSON, whichever field holds the name. This part of NAME has a
  // single blank inside, so it is found even if the service stores 'Read 5 maps'. A second copy
  // would give 2.
  left: (user) => listOf(user).filter((item) => JSON.stringify(item).includes('5 maps')).length,
  once: 1,
});

/**
 * Undefined if today has no log, which differs from the 1, null and 5400 expected below.
 */
const todaysLog = ({ focusLogs }: User) => focusLogs.find(({ date }) => date === today);

testLostReplies({
  'a new task': made(
    '/todos',
    async () =>
      (await tasks()).createTodo.initiate({ text: NAME, priority: 'high', dueDate: today }),
    async () => (await tasks()).getTodos.initiate({ page: 'all' }),
    ({ todos }) => todos,
  ),
  'a new habit': made(
    '/habits',
    async () => (await habits()).createHabit.initiate({ title: NAME, habitType: 'good' }),
    async () => (await habits()).getHabits.initiate(),
    (user) => user.habits,
  ),
  'a new exam date': made(
    '/countdowns',
    async () =>
      (await countdowns()).createExamCountdown.initiate({ name: NAME, examDateTime: end }),
    async () => (await countdowns()).getExamCountdowns.initiate(),
    (user) => user.countdowns,
  ),
  'a new target': made(
    '/focus/countdowns',
    async () => (await focus()).createCountdown.initiate({ label: NAME, start, end }),
    async () => (await focus()).getCountdowns.initiate(),
    ({ focusCountdowns }) => focusCountdowns,
  ),
  'a new sticky note': made(
    '/sticky-notes',
    async () =>
      (await stickyNotes()).createStickyNote.initiate({ checklist: [{ text: NAME, done: false }] }),
    async () => (await stickyNotes()).getStickyNotes.initiate(),
    (user) => user.stickyNotes,
  ),
  'a new note': made(
    '/notes',
    async () =>
      (await notes()).createNote.initiate({ type: 'note', name: NAME, body: 'One<br>two' }),
    async () => (await notes()).getNotesTree.initiate(),
    (user) => user.notes,
  ),
  'a new block of the timetable': made(
    '/timetable',
    async () =>
      (await timetable()).createBlock.initiate({
        title: NAME,
        startTime: '22:30',
        endTime: '23:00',
        color: 'blue',
        category: 'study',
        days: ['sun', 'mon'],
      }),
    async () => (await timetable()).getBlocks.initiate(),
    ({ timeBlocks }) => timeBlocks,
  ),
  'a ticked task': {
    method: 'PUT',
    path: '/todos/*',
    // left looks at the first task again, so this one must stay first in the service's list.
    begin: async ({ todos: [first] }) =>
      (await tasks()).updateTodo.initiate({ id: first!._id, isCompleted: true }),
    left: ({ todos: [first] }) => first!.isCompleted,
    once: true,
  },
  'a deleted task': {
    method: 'DELETE',
    path: '/todos/*',
    begin: async ({ todos: [first] }) => {
      // The new text is written straight into the service's record, so that left can recognise the
      // task by it if the deletion hasn't counted.
      first!.text = 'Old';
      return (await tasks()).deleteTodo.initiate(first!._id);
    },
    left: ({ todos }) => todos.some(({ text }) => text === 'Old'),
    once: false,
  },
  'a ticked habit': {
    method: 'PATCH',
    path: '/habits/*',
    begin: async ({ habits: [first] }, dispatch) => {
      // Emptied before the app reads the habits, so both sides start without a tick. A date
      // toggled twice would leave the list empty again.
      first!.completedDates = [];
      await dispatch((await habits()).getHabits.initiate());
      return (await habits()).toggleHabitDate.initiate({ id: first!._id, date: '2026-01-31' });
    },
    left: ({ habits: [first] }) => first!.completedDates,
    once: ['2026-01-31'],
  },
  'a ticked item of a checklist': {
    method: 'PUT',
    path: '/sticky-notes/*',
    begin: async ({ stickyNotes: [first] }) => {
      // The service and the change get the same checklist, and at: 0 points to its only item. If
      // the tick were flipped a second time, left would give [false].
      const checklist = [{ _id: 'one', text: 'Writs', done: false }];
      first!.checklist = checklist;
      const tick = { checklist, at: 0 };
      return (await stickyNotes()).updateStickyNote.initiate({ id: first!._id, tick });
    },
    left: ({ stickyNotes: [first] }) => first!.checklist.map(({ done }) => done),
    once: [true],
  },
  'a ticked block': {
    method: 'POST',
    path: '/timetable/logs/toggle',
    begin: async (user) => {
      // Without older logs, left shows just what this request made. A second log would make the
      // list longer, and a mark flipped back would show as false.
      user.timeBlockLogs = [];
      const mark = { blockId: user.timeBlocks[0]!._id, date: today, isCompleted: true };
      return (await timetable()).toggleLog.initiate(mark);
    },
    left: ({ timeBlockLogs }) => timeBlockLogs.map(({ isCompleted }) => isCompleted),
    once: [true],
  },
  'a started timer of a block': {
    method: 'POST',
    path: '/timetable/logs/timer',
    begin: async (user) => {
      // Here, too, the logs start empty, so a start that made two of them would show 'in_progress'
      // twice.
      user.timeBlockLogs = [];
      const timer = { blockId: user.timeBlocks[0]!._id, date: today, action: 'start' } as const;
      return (await timetable()).updateTimer.initiate(timer);
    },
    left: ({ timeBlockLogs }) => timeBlockLogs.map(({ status }) => status),
    once: ['in_progress'],
  },
  'a started focus timer': {
    method: 'POST',
    path: '/focus/start',
    begin: async (user) => {
      // From no logs, one start gives 1 session; a start that counted twice would give 2.
      user.focusLogs = [];
      return (await focus()).startFocus.initiate({ date: today });
    },
    left: (user) => todaysLog(user)?.sessions,
    once: 1,
  },
  'a stopped focus timer': {
    method: 'POST',
    path: '/focus/stop',
    begin: async (user) => {
      const activeSince = new Date().toISOString();
      // The timer is already running, with activeSince set to this moment, so there is something
      // to stop. Only activeSince is compared, not the seconds, and null tells a stopped timer
      // from a log that is missing.
      user.focusLogs = [{ date: today, seconds: 60, sessions: 1, activeSince }];
      return (await focus()).stopFocus.initiate({ date: today });
    },
    left: (user) => todaysLog(user)?.activeSince,
    once: null,
  },
  'a focus time set by hand': {
    method: 'POST',
    path: '/focus/set',
    // 5400 seconds are 90 minutes. If the time were added instead of set, a repetition would give
    // 10800.
    begin: async () => (await focus()).setFocus.initiate({ date: today, seconds: 5400 }),
    left: (user) => todaysLog(user)?.seconds,
    once: 5400,
  },
});
