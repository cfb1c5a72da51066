import { buildTodayTasks, type TodayTask } from './todayTasks';

/** Null means unknown. */
interface DueToday {
  mistakesDue: number | null;
  powerFading: number | null;
  revisionsDue: number | null;
  dailyQuizDone: boolean | null;
}

export interface TaskRow extends TodayTask {
  /** False while it isn't known whether there is anything to do. */
  isKnown: boolean;
}

const FIELDS: Partial<Record<TodayTask['id'], keyof DueToday>> = {
  'daily-quiz': 'dailyQuizDone',
  mistakes: 'mistakesDue',
  revisions: 'revisionsDue',
  'power-check': 'powerFading',
};

/** The day's tasks. A task with an unknown count is neither done nor to do. */
export const taskRows = (due: DueToday): TaskRow[] =>
  buildTodayTasks({
    mistakesDue: due.mistakesDue ?? 0,
    powerFading: due.powerFading ?? 0,
    revisionsDue: due.revisionsDue ?? 0,
    dailyQuizDone: due.dailyQuizDone ?? false,
  }).map((task) => {
    const field = FIELDS[task.id];
    if (!field || due[field] !== null) return { ...task, isKnown: true };
    const sublabel = 'Not known right now';
    return { ...task, status: 'none', count: undefined, sublabel, isKnown: false };
  });
