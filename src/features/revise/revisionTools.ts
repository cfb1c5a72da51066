/*
 * Holds the catalogue of revision tools as constant data, grouped into titled and tinted sections.
 * An entry pairs a tool's key with its description and, where needed, with another icon, a hook
 * for its count and a tone for that count. Nothing is counted here: the hooks are only referenced,
 * and run when a component calls them. The texts and icons, however, are made once, when the
 * module loads.
 */
import { withNoBreakSpaces } from '../../core/withNoBreakSpaces';
import {
  CalendarCheck,
  CalendarClock,
  featherIcon,
  Stopwatch,
  type IconComponent,
} from '../../ui/icons';
import { tints } from '../../ui/theme';
import type { ToolKey } from '../../ui/tools';
import {
  useDueMistakeCount,
  useDueRevisionCount,
  useFadingAnswerCount,
  useFocusMinutes,
  useHabitCount,
  useHighlightCount,
  useNoteCount,
  useOpenTaskCount,
  useSavedCardCount,
  useSavedQuestionCount,
  useStickyNoteCount,
  useTimeBlockCount,
  type UseToolCount,
} from './toolCounts';

export interface RevisionTool {
  /** The tools that start a deck are on other screens. */
  key: Exclude<ToolKey, 'flash-study' | 'mixed-practice'>;
  /**
   * In the weekly test's text, "11 AM" gets no-break spaces, so that a line can't end between the
   * number and "AM".
   */
  desc: string;
  /** Replaces the tool's usual icon. */
  icon?: IconComponent;
  /**
   * A hook that is passed on uncalled. React needs the same hooks in the same order at every
   * render, so a component that calls it must not switch between tools with and without one.
   */
  useCount?: UseToolCount;
  /** Highlights a count that needs the user's attention. */
  tone?: 'rose' | 'amber';
}

interface RevisionToolSection {
  title: string;
  tint: string;
  tools: readonly RevisionTool[];
}

/**
 * The compiler checks that a key exists, but not that every tool is listed, or listed only once.
 * It also accepts a `tone` without `useCount`, which would leave no count to highlight; the three
 * tools with a tone all have one.
 */
export const revisionTools: readonly RevisionToolSection[] = [
  {
    title: 'Plan',
    tint: tints.blue,
    tools: [
      { key: 'six-months', desc: 'Start now — the clock runs without pausing' },
      { key: 'study-plan', desc: 'Your personalized plan' },
      {
        key: 'revision-schedule',
        desc: 'Your 1·3·7·15·30 day revision ladder',
        icon: CalendarCheck,
        useCount: useDueRevisionCount,
        tone: 'rose',
      },
      {
        key: 'syllabus-planner',
        desc: 'Finish the syllabus by your deadline',
        icon: CalendarClock,
      },
      { key: 'timetable', desc: 'Plan your study blocks', useCount: useTimeBlockCount },
    ],
  },
  {
    title: 'Practice & Test',
    tint: tints.indigo,
    tools: [
      { key: 'weekly-test', desc: `3 new papers every Sunday ${withNoBreakSpaces('11 AM')}` },
      { key: 'custom-test', desc: 'Build your own practice or test' },
      {
        key: 'question-history',
        desc: 'Questions you have bookmarked',
        useCount: useSavedQuestionCount,
      },
      {
        key: 'mistakes',
        desc: 'Redo questions you got wrong',
        useCount: useDueMistakeCount,
        tone: 'rose',
      },
      {
        key: 'power-check',
        desc: 'Re-test questions you got right',
        icon: featherIcon('zap'),
        useCount: useFadingAnswerCount,
        tone: 'amber',
      },
      {
        key: 'practice-status',
        desc: 'Drill your wrong, correct or unsolved answers',
        icon: featherIcon('shuffle'),
      },
    ],
  },
  {
    title: 'Study Material',
    tint: tints.emerald,
    tools: [
      { key: 'flash-notes', desc: 'Quick concept cards', useCount: useSavedCardCount },
      { key: 'study-notes', desc: 'Highlighted study material', useCount: useHighlightCount },
      { key: 'my-notes', desc: 'Your saved notes', useCount: useNoteCount },
      {
        key: 'sticky-notes',
        desc: 'Quick notes that float while you study',
        useCount: useStickyNoteCount,
      },
    ],
  },
  {
    title: 'Stay on Track',
    tint: tints.amber,
    tools: [
      { key: 'todo', desc: 'Tasks and reminders', useCount: useOpenTaskCount },
      {
        key: 'habit-tracker',
        desc: 'Build study habits',
        icon: featherIcon('refresh-cw'),
        useCount: useHabitCount,
      },
      { key: 'focus', desc: 'Focus timer & sessions', icon: Stopwatch, useCount: useFocusMinutes },
    ],
  },
];
