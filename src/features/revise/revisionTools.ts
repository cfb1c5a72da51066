import type { RoutePair } from '../../core/navigation/navigationRef';
import { unbroken } from '../../core/unbroken';
import {
  CalendarCheck,
  CalendarClock,
  featherIcon,
  Hourglass,
  Stopwatch,
  Trophy,
  type IconComponent,
} from '../../ui/icons';
import { tints } from '../../ui/theme';
import { toolIcons } from '../../ui/toolIcons';
import {
  useDueMistakes,
  useDueRevisions,
  useFadingAnswers,
  useFocusMinutes,
  useHabits,
  useHighlights,
  useNotes,
  useSavedCards,
  useSavedQuestions,
  useStickyNotes,
  useTasks,
  useTimeBlocks,
  type UseToolCount,
} from './toolCounts';

export interface RevisionTool {
  key: string;
  label: string;
  desc: string;
  icon: IconComponent;
  opens: RoutePair;
  useCount?: UseToolCount;
  /** For a count that wants something of the user. */
  tone?: 'rose' | 'amber';
}

export interface RevisionToolSection {
  key: string;
  title: string;
  tint: string;
  tools: readonly RevisionTool[];
}

export const revisionTools: readonly RevisionToolSection[] = [
  {
    key: 'plan',
    title: 'Plan',
    tint: tints.blue,
    tools: [
      {
        key: 'six-month-challenge',
        label: '6 Month Challenge',
        desc: 'Start now — the clock runs without pausing',
        icon: Hourglass,
        opens: ['StudyChallenge'],
      },
      {
        key: 'study-plan',
        label: 'Study Plan',
        desc: 'Your personalized plan',
        icon: toolIcons['study-plan'],
        opens: ['StudyPlan'],
      },
      {
        key: 'revision-schedule',
        label: 'Revision Schedule',
        desc: 'Your 1·3·7·15·30 day revision ladder',
        icon: CalendarCheck,
        opens: ['RevisionSchedule'],
        useCount: useDueRevisions,
        tone: 'rose',
      },
      {
        key: 'syllabus-planner',
        label: 'Syllabus Planner',
        desc: 'Finish the syllabus by your deadline',
        icon: CalendarClock,
        opens: ['SyllabusPlanner'],
      },
      {
        key: 'timetable',
        label: 'Timetable',
        desc: 'Plan your study blocks',
        icon: toolIcons.timetable,
        opens: ['Timetable'],
        useCount: useTimeBlocks,
      },
    ],
  },
  {
    key: 'practice',
    title: 'Practice & Test',
    tint: tints.indigo,
    tools: [
      {
        key: 'weekly-test',
        label: 'Weekly Test',
        desc: `3 new papers every Sunday ${unbroken('11 AM')}`,
        icon: Trophy,
        opens: ['WeeklyTest'],
      },
      {
        key: 'custom-test',
        label: 'Custom Test',
        desc: 'Build your own practice or test',
        icon: toolIcons['custom-test'],
        opens: ['CustomTest'],
      },
      {
        key: 'question-history',
        label: 'Question History',
        desc: 'Questions you have attempted',
        icon: toolIcons['question-history'],
        opens: ['QuestionHistory'],
        useCount: useSavedQuestions,
      },
      {
        key: 'mistakes',
        label: 'Mistakes',
        desc: 'Redo questions you got wrong',
        icon: toolIcons.mistakes,
        opens: ['Mistakes'],
        useCount: useDueMistakes,
        tone: 'rose',
      },
      {
        key: 'power-check',
        label: 'Power Check',
        desc: 'Re-test questions you got right',
        icon: featherIcon('zap'),
        opens: ['PowerCheck'],
        useCount: useFadingAnswers,
        tone: 'amber',
      },
      {
        key: 'practice-status',
        label: 'Practice by Status',
        desc: 'Drill your wrong, correct or unsolved answers',
        icon: featherIcon('shuffle'),
        opens: ['PracticeByStatus'],
      },
    ],
  },
  {
    key: 'material',
    title: 'Study Material',
    tint: tints.emerald,
    tools: [
      {
        key: 'flash-notes',
        label: 'Flash Notes',
        desc: 'Quick concept cards',
        icon: toolIcons['flash-notes'],
        opens: ['FlashNotes'],
        useCount: useSavedCards,
      },
      {
        key: 'study-notes',
        label: 'Study Notes',
        desc: 'Highlighted study material',
        icon: toolIcons['study-notes'],
        opens: ['StudyNotes'],
        useCount: useHighlights,
      },
      {
        key: 'my-notes',
        label: 'My Notes',
        desc: 'Your saved notes',
        icon: toolIcons['my-notes'],
        opens: ['MyNotes'],
        useCount: useNotes,
      },
      {
        key: 'sticky-notes',
        label: 'Sticky Notes',
        desc: 'Quick notes that float while you study',
        icon: toolIcons['sticky-notes'],
        opens: ['StickyNotes'],
        useCount: useStickyNotes,
      },
    ],
  },
  {
    key: 'track',
    title: 'Stay on Track',
    tint: tints.amber,
    tools: [
      {
        key: 'todo',
        label: 'To-Do',
        desc: 'Tasks and reminders',
        icon: toolIcons.todo,
        opens: ['Todo'],
        useCount: useTasks,
      },
      {
        key: 'habit-tracker',
        label: 'Habit Tracker',
        desc: 'Build study habits',
        icon: featherIcon('refresh-cw'),
        opens: ['HabitTracker'],
        useCount: useHabits,
      },
      {
        key: 'focus',
        label: 'Focus',
        desc: 'Focus timer & sessions',
        icon: Stopwatch,
        opens: ['Focus'],
        useCount: useFocusMinutes,
      },
    ],
  },
];
