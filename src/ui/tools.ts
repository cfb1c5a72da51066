/*
 * Holds the table of tools that screens can offer, each entry pairing a label and an icon with
 * what it opens. The keys of the table become the `ToolKey` type, so other code can refer to a
 * tool only by a key that exists here. `toolLabel` looks up an entry by such a key and picks the
 * wording for the screen that asks.
 */
import { ANALYSIS, DAILY_QUIZ, studyRoute, type RoutePair } from '../core/navigation/navigationRef';
import {
  Brain,
  CalendarClock,
  featherIcon,
  GraduationCap,
  Highlighter,
  History,
  Hourglass,
  StickyNote,
  Stopwatch,
  Trophy,
  type IconComponent,
} from './icons';

/** Tools that fetch a deck before they open a screen. */
export type Launcher = 'flashStudy' | 'mixedPractice';
/** The screens that offer tools, each with its own selection. */
type ToolScreen = 'home' | 'today' | 'revision';

interface Tool {
  /**
   * Also the fallback for a screen that has no entry in `labelAt`.
   */
  label: string;
  /** Other labels, by the screen that offers the tool. */
  labelAt?: { [At in ToolScreen]?: string };
  icon: IconComponent;
  /**
   * A route is written as an array, with the screen's name first and its params after it if there
   * are any, as for `brain`. A launcher is a bare string, so whoever opens a tool has to tell the
   * two apart before navigating.
   */
  opens: RoutePair | Launcher;
}

/**
 * `satisfies` checks each entry against `Tool` but keeps the exact keys. A `Record<string, Tool>`
 * annotation would widen them to `string`, and `ToolKey` would then accept any text.
 */
export const tools = {
  subject: { label: 'Subjects', icon: featherIcon('book'), opens: studyRoute('Subject') },
  exam: { label: 'Exams', icon: GraduationCap, opens: studyRoute('Exam') },
  ebooks: { label: 'eBooks', icon: featherIcon('book'), opens: studyRoute('Ebooks') },
  search: { label: 'Search', icon: featherIcon('search'), opens: ['Search'] },
  analysis: { label: 'Analysis', icon: featherIcon('user'), opens: ANALYSIS },
  report: { label: 'Study Report', icon: featherIcon('bar-chart-2'), opens: ['StudyReport'] },
  'app-usage': { label: 'App Usage', icon: featherIcon('activity'), opens: ['AppUsage'] },

  'six-months': { label: '6 Month Challenge', icon: Hourglass, opens: ['StudyChallenge'] },
  'study-plan': { label: 'Study Plan', icon: featherIcon('target'), opens: ['StudyPlan'] },
  'revision-schedule': {
    label: 'Revision Schedule',
    labelAt: { today: 'Revision' },
    icon: CalendarClock,
    opens: ['RevisionSchedule'],
  },
  'syllabus-planner': {
    label: 'Syllabus Planner',
    labelAt: { today: 'Syllabus' },
    icon: featherIcon('flag'),
    opens: ['SyllabusPlanner'],
  },
  timetable: { label: 'Timetable', icon: featherIcon('clock'), opens: ['Timetable'] },
  countdowns: {
    label: 'Countdowns',
    labelAt: { home: 'Countdown' },
    icon: Stopwatch,
    opens: ['Countdown'],
  },

  'daily-quiz': { label: 'Daily Quiz', icon: featherIcon('play'), opens: DAILY_QUIZ },
  'flash-study': { label: 'Flash Study', icon: featherIcon('zap'), opens: 'flashStudy' },
  'mixed-practice': {
    label: 'Mixed Practice',
    icon: featherIcon('shuffle'),
    opens: 'mixedPractice',
  },
  'weekly-test': { label: 'Weekly Test', icon: Trophy, opens: ['WeeklyTest'] },
  'custom-test': { label: 'Custom Test', icon: featherIcon('play-circle'), opens: ['CustomTest'] },
  'question-history': {
    label: 'Question History',
    labelAt: { home: 'Questions', today: 'Q. History' },
    icon: History,
    opens: ['QuestionHistory'],
  },
  mistakes: { label: 'Mistakes', icon: featherIcon('rotate-ccw'), opens: ['Mistakes'] },
  'power-check': {
    label: 'Power Check',
    icon: featherIcon('battery-charging'),
    opens: ['PowerCheck'],
  },
  'practice-status': {
    label: 'By Status',
    labelAt: { revision: 'Practice by Status' },
    icon: featherIcon('list'),
    opens: ['PracticeByStatus'],
  },
  arena: { label: 'Arena', icon: Trophy, opens: ['Arena'] },
  brain: {
    label: 'Brain Games',
    icon: Brain,
    opens: ['Tabs', { screen: 'Quiz', params: { section: 'brain' } }],
  },

  'flash-notes': { label: 'Flash Notes', icon: featherIcon('layers'), opens: ['FlashNotes'] },
  'study-notes': { label: 'Study Notes', icon: Highlighter, opens: ['StudyNotes'] },
  'my-notes': { label: 'My Notes', icon: featherIcon('file-text'), opens: ['MyNotes'] },
  'sticky-notes': { label: 'Sticky Notes', icon: StickyNote, opens: ['StickyNotes'] },

  todo: { label: 'To-Do', icon: featherIcon('check-square'), opens: ['Todo'] },
  'habit-tracker': {
    label: 'Habit Tracker',
    labelAt: { today: 'Habits' },
    icon: featherIcon('repeat'),
    opens: ['HabitTracker'],
  },
  focus: {
    label: 'Focus Timer',
    labelAt: { revision: 'Focus' },
    icon: Hourglass,
    opens: ['Focus'],
  },
} satisfies Record<string, Tool>;
/**
 * Follows the table: a new entry extends it, and removing or renaming one turns remaining uses of
 * the old key into type errors.
 */
export type ToolKey = keyof typeof tools;

export function toolLabel(key: ToolKey, screen: ToolScreen): string {
  // The annotation is needed: the entries keep their own narrow types, many without `labelAt`, and
  // destructuring it from their union would not compile.
  const { label, labelAt }: Tool = tools[key];
  // For 'question-history', 'today' gives "Q. History", while 'revision' has no label of its own
  // there and gets "Question History".
  return labelAt?.[screen] ?? label;
}
