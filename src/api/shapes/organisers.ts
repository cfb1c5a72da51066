/*
 * Defines the schemas for the user's planning tools: what a form may send, what the service
 * answers, and the types derived from both. Form schemas trim their texts, carry the messages
 * shown on bad input and drop unknown keys. The records in the answers are strict and fail on a
 * key they don't know. Several records reuse the shape of their form schema, so a rule tightened
 * there also applies to records already stored.
 */
import { z } from 'zod';
import {
  answered,
  count,
  counts,
  day,
  done,
  enveloped,
  flags,
  id,
  iso,
  text,
  texts,
  type Answers,
} from './common';

// Tasks, countdowns, the focus timer, habits and the timetable.

/** Local day keys. */
export interface DaysAsked {
  from?: string;
  to?: string;
}

const priority = z.enum(['high', 'medium', 'low']);
/**
 * Accepts a day key or a full timestamp, so code that reads it must handle both forms. Null is a
 * value of its own, for a task without a due date.
 */
const dueDate = z.union([day, iso]).nullable();

const todoItem = z.strictObject({
  _id: id,
  ...texts('text', 'exam'),
  priority,
  dueDate,
  ...flags('isCompleted', 'isPinned'),
  pinnedAt: iso.nullable(),
  createdAt: iso,
});
export type TodoItem = z.infer<typeof todoItem>;

const todoText = text.trim().min(1, 'Please enter a task.');

export const newTodo = z.object({
  text: todoText,
  exam: text.default(''),
  priority: priority.default('medium'),
  dueDate: dueDate.optional(),
});
/**
 * Takes the input type because of the defaults: a caller may leave out exam and priority, and
 * parsing fills in '' and 'medium'. The inferred output type would demand both from the caller.
 */
export type NewTodo = z.input<typeof newTodo>;

/**
 * Has no defaults, unlike newTodo: a change that leaves out the priority must not reset it to
 * 'medium'. A text that is present must still be more than blanks.
 */
export const todoChange = z
  .object({ text: todoText, priority, dueDate, ...flags('isCompleted', 'isPinned') })
  .partial();
export type TodoChange = z.infer<typeof todoChange>;

export interface TodosAsked {
  /** 'all' gives the whole list, and nothing until every page has come. */
  page?: number | 'all';
  limit?: number;
  search?: string;
  status?: 'all' | 'active' | 'completed';
  priority?: 'all' | TodoItem['priority'];
  pinned?: 'true';
}

export const todoAnswers = {
  getTodos: answered({ todos: z.array(todoItem), ...counts('page', 'pages', 'total') }),
  createTodo: done,
  updateTodo: done,
  deleteTodo: done,
};
export type TodoAnswers = Answers<typeof todoAnswers>;

export const newExamCountdown = z.object({
  name: text.trim().min(1, 'Please enter a name.').max(100, 'Use at most 100 characters.'),
  examDateTime: iso,
});
export type NewExamCountdown = z.infer<typeof newExamCountdown>;

const examCountdown = z.strictObject({ _id: id, name: text.min(1).max(100), examDateTime: iso });
export type ExamCountdown = z.infer<typeof examCountdown>;

export const countdownAnswers = {
  getExamCountdowns: enveloped(z.array(examCountdown)),
  createExamCountdown: done,
  updateExamCountdown: done,
  deleteExamCountdown: done,
};
export type CountdownAnswers = Answers<typeof countdownAnswers>;

/**
 * The total at a given moment is the stored seconds plus the time since activeSince. With 600
 * stored and a timer started 300 seconds ago, that makes 900; when activeSince is null, the stored
 * seconds are the total.
 */
const focusLog = z.strictObject({
  date: day,
  /** The time without the stretch that still runs. */
  seconds: count,
  sessions: count,
  /** Since when the timer runs. */
  activeSince: iso.nullable(),
});
export type FocusLog = z.infer<typeof focusLog>;

const focusCountdown = z.strictObject({ _id: id, label: text.max(80), start: iso, end: iso });
export type FocusCountdown = z.infer<typeof focusCountdown>;

/**
 * The comparison is strict, so a countdown that starts and ends at 10:00 is refused. Comparing
 * parsed times instead of the texts keeps the order right even if the two are written with
 * different offsets.
 */
export const newFocusCountdown = z
  .object({ label: text.trim().max(80, 'Use at most 80 characters.'), start: iso, end: iso })
  .refine(({ start, end }) => Date.parse(end) > Date.parse(start), 'End must be after the start');
export type NewFocusCountdown = z.infer<typeof newFocusCountdown>;

export const focusDay = z.object({ date: day });
export const focusTime = z.object({ date: day, seconds: count });
export type FocusTime = z.infer<typeof focusTime>;

export const focusAnswers = {
  getFocusLogs: answered({ logs: z.array(focusLog) }),
  startFocus: done,
  stopFocus: done,
  continueFocus: done,
  heartbeatFocus: done,
  setFocus: done,
  resetFocus: done,
  getCountdowns: answered({ countdowns: z.array(focusCountdown) }),
  createCountdown: done,
  updateCountdown: done,
  deleteCountdown: done,
};
export type FocusAnswers = Answers<typeof focusAnswers>;

export const newHabit = z.object({
  title: text.trim().min(1, 'Please enter a habit.'),
  habitType: z.enum(['good', 'bad']),
});
export type NewHabit = z.infer<typeof newHabit>;

/**
 * Spreading the shape brings the rules of newHabit along: a received title is trimmed as well, and
 * a blank one makes the whole habit fail.
 */
const habit = z.strictObject({
  _id: id,
  ...newHabit.shape,
  createdAt: iso,
  /** Ascending. */
  completedDates: z.array(day),
});
export type Habit = z.infer<typeof habit>;

export const habitAnswers = {
  getHabits: answered({ habits: z.array(habit), total: count }),
  createHabit: habit,
  updateHabit: habit,
  deleteHabit: done,
  toggleHabitDate: habit,
};
export type HabitAnswers = Answers<typeof habitAnswers>;

/**
 * Runs from 00:00 to 23:59 and needs two digits for the hour: 09:30 passes, while 9:30 and 24:00
 * fail.
 */
const clockTime = z.string().regex(/^([01]\d|2[0-3]):[0-5]\d$/);

export const newTimeBlock = z.object({
  title: text.trim().min(1, 'Please enter a title.'),
  startTime: clockTime,
  endTime: clockTime,
  color: z.enum([
    'blue',
    'emerald',
    'red',
    'orange',
    'purple',
    'pink',
    'yellow',
    'cyan',
    'indigo',
    'rose',
  ]),
  category: z.enum(['health', 'study', 'work', 'meal', 'personal', 'sleep', 'other']),
  days: z.array(z.enum(['mon', 'tue', 'wed', 'thu', 'fri', 'sat', 'sun'])),
});
export type NewTimeBlock = z.infer<typeof newTimeBlock>;

const timeBlock = z.strictObject({
  _id: id,
  ...newTimeBlock.shape,
  isActive: z.boolean(),
  /** Old blocks have none. */
  createdAt: iso.optional(),
});
export type TimeBlock = z.infer<typeof timeBlock>;

const timeBlockLog = z.strictObject({
  blockId: id,
  date: day,
  isCompleted: z.boolean(),
  status: z.enum(['not_started', 'in_progress', 'paused', 'completed']),
  /** Seconds. */
  actualDuration: count,
  lastStartTime: iso.nullable(),
});
export type TimeBlockLog = z.infer<typeof timeBlockLog>;

export const blockDay = z.object({ blockId: id, date: day });
export type BlockDay = z.infer<typeof blockDay>;
/** The wanted state of a block's tick. The service isn't told: it only flips. */
export type BlockMark = BlockDay & { isCompleted: boolean };
export const timerAction = z.object({
  ...blockDay.shape,
  action: z.enum(['start', 'pause', 'end']),
});
export type TimerAction = z.infer<typeof timerAction>;

/**
 * Blocks and logs arrive as bare arrays, not as a named field of an answer like the habits, so
 * callers read these results directly.
 */
export const timetableAnswers = {
  getBlocks: z.array(timeBlock),
  createBlock: timeBlock,
  updateBlock: timeBlock,
  deleteBlock: done,
  getLogs: z.array(timeBlockLog),
  toggleLog: done,
  updateTimer: done,
};
export type TimetableAnswers = Answers<typeof timetableAnswers>;
