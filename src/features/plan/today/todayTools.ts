/*
 * Plain data: the tools of the Today page in titled groups, each with a tint from the theme.
 */
import { tints } from '../../../ui/theme';
import type { ToolKey } from '../../../ui/tools';

/** Mixed practice can only be started on Home. */
export type TodayTool = Exclude<ToolKey, 'mixed-practice'>;

interface ToolGroup {
  title: string;
  tint: string;
  /**
   * The type keeps out unknown keys and mixed practice, but doesn't notice a tool that is listed
   * twice or in no group.
   */
  tools: readonly TodayTool[];
}

/**
 * A tool that is in none of these groups compiles without an error, so a new key has to be added
 * here by hand.
 */
export const toolGroups: readonly ToolGroup[] = [
  {
    title: 'Browse & study',
    tint: tints.violet,
    tools: ['subject', 'exam', 'daily-quiz', 'flash-study', 'countdowns', 'analysis', 'report'],
  },
  {
    title: 'Plan',
    tint: tints.blue,
    tools: ['study-plan', 'revision-schedule', 'syllabus-planner', 'timetable'],
  },
  {
    title: 'Practice & test',
    tint: tints.indigo,
    tools: [
      'custom-test',
      'question-history',
      'mistakes',
      'power-check',
      'practice-status',
      'arena',
      'brain',
    ],
  },
  {
    title: 'Study material',
    tint: tints.emerald,
    tools: ['flash-notes', 'study-notes', 'my-notes', 'sticky-notes'],
  },
  { title: 'Stay on track', tint: tints.amber, tools: ['todo', 'habit-tracker', 'focus'] },
];
