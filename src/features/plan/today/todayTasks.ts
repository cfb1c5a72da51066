/*
 * Turns the day's counts into a fixed list of tasks with their texts, states and routes. Three of
 * the tasks get count, state and text together from one helper, the quiz depends on a flag, and
 * the last two are the same on any day. Nothing is fetched or stored here.
 */
import { pluralize } from '../../../core/pluralize';
import { DAILY_QUIZ, type RoutePair } from '../../../core/navigation/navigationRef';

/** A task to practise or review today. "flash" has no route to open, as its deck must be fetched first. */
export interface TodayTask {
  /**
   * taskRows looks up by id which count a task depends on. An id without an entry there is taken
   * as known, so a new task with a count needs one too.
   */
  id: 'daily-quiz' | 'mistakes' | 'revisions' | 'power-check' | 'practice-status' | 'flash';
  label: string;
  sublabel: string;
  /**
   * "none" is for tasks that can't be finished. taskRows also sets it while a count is unknown.
   */
  status: 'done' | 'todo' | 'none';
  /** How much is due. */
  count?: number;
  cta: string;
  opens?: RoutePair;
}

/**
 * A field left out means 0 or not done. The defaults below apply to undefined but not to null, so
 * unknown values must be replaced before the call, as taskRows does.
 */
interface Due {
  mistakesDue?: number;
  powerFading?: number;
  revisionsDue?: number;
  dailyQuizDone?: boolean;
}

const dueOf = (count: number, due: string, nothing: string) => ({
  count,
  status: count > 0 ? ('todo' as const) : ('done' as const),
  sublabel: count > 0 ? due : nothing,
});

export const buildTodayTasks = ({
  mistakesDue = 0,
  powerFading = 0,
  revisionsDue = 0,
  dailyQuizDone = false,
}: Due): TodayTask[] => [
  {
    id: 'daily-quiz',
    label: 'Daily Quiz',
    sublabel: dailyQuizDone ? 'Attempted today ✓' : "Today's set is waiting",
    status: dailyQuizDone ? 'done' : 'todo',
    cta: dailyQuizDone ? 'Review' : 'Attempt',
    opens: DAILY_QUIZ,
  },
  {
    id: 'mistakes',
    label: 'Review mistakes',
    ...dueOf(
      mistakesDue,
      `${mistakesDue} due — lock in what you got wrong`,
      'Nothing due — all caught up',
    ),
    cta: 'Review',
    opens: ['Mistakes'],
  },
  {
    id: 'revisions',
    label: 'Revision schedule',
    ...dueOf(
      revisionsDue,
      `${pluralize(revisionsDue, 'topic')} due on the ladder`,
      'No revisions due today',
    ),
    cta: 'Revise',
    opens: ['RevisionSchedule'],
  },
  {
    id: 'power-check',
    label: 'Power check',
    ...dueOf(
      powerFading,
      `${pluralize(powerFading, 'correct answer')} fading`,
      'Nothing fading — memory is fresh',
    ),
    cta: 'Check',
    opens: ['PowerCheck'],
  },
  {
    id: 'practice-status',
    label: 'Practice by Status',
    sublabel: 'Drill your wrong, correct or unsolved answers',
    status: 'none',
    cta: 'Drill',
    opens: ['PracticeByStatus'],
  },
  {
    id: 'flash',
    label: 'Flash Study',
    sublabel: 'Rapid-fire flashcards from across your syllabus',
    status: 'none',
    cta: 'Play',
  },
];
