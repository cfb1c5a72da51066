/*
 * Describes the groups of tool tiles as plain data: a heading, a tint and the tools in a fixed
 * order. One group is exported by itself and is marked big, while the rest form a list.
 */
import { tints } from '../../ui/theme';
import type { ToolKey } from '../../ui/tools';

export interface TileGroup {
  title: string;
  tint: string;
  /** The group that people come for has larger tiles. */
  big?: true;
  /**
   * ToolKey checks the names when compiling, so a tool that is renamed or removed elsewhere shows
   * up here as a type error.
   */
  tools: readonly ToolKey[];
}

export const practiceGroup: TileGroup = {
  title: 'Practice',
  tint: tints.indigo,
  big: true,
  tools: ['daily-quiz', 'flash-study', 'mixed-practice'],
};

/** The groups further down, in order. */
export const otherGroups: readonly TileGroup[] = [
  {
    title: 'Targeted Practice',
    tint: tints.violet,
    tools: ['custom-test', 'mistakes', 'power-check', 'practice-status'],
  },
  {
    title: 'Notes & Revision',
    tint: tints.emerald,
    tools: [
      'study-plan',
      'revision-schedule',
      'question-history',
      'ebooks',
      'flash-notes',
      'study-notes',
      'my-notes',
      'sticky-notes',
    ],
  },
  {
    title: 'Planning & Tools',
    tint: tints.amber,
    tools: [
      'syllabus-planner',
      'todo',
      'habit-tracker',
      'timetable',
      'focus',
      'search',
      'countdowns',
      'app-usage',
    ],
  },
];
