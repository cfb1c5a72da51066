import { studyRoute, type RoutePair } from '../../core/navigation/navigationRef';
import { featherIcon, type IconComponent } from '../../ui/icons';
import { tints } from '../../ui/theme';
import { toolIcons } from '../../ui/toolIcons';

/** What fetches a deck before it opens a screen. */
export type Launcher = 'flashStudy' | 'mixedPractice';

export interface Tile {
  label: string;
  icon: IconComponent;
  opens: RoutePair | Launcher;
}

export interface TileGroup {
  title: string;
  tint: string;
  /** The group that people come for has larger tiles. */
  big?: true;
  tiles: readonly Tile[];
}

export const practiceGroup: TileGroup = {
  title: 'Practice',
  tint: tints.indigo,
  big: true,
  tiles: [
    { label: 'Daily Quiz', icon: toolIcons['daily-quiz'], opens: ['Tabs', { screen: 'Quiz' }] },
    { label: 'Flash Study', icon: toolIcons['flash-study'], opens: 'flashStudy' },
    { label: 'Mixed Practice', icon: featherIcon('shuffle'), opens: 'mixedPractice' },
  ],
};

/** Those further down, in order. */
export const otherGroups: readonly TileGroup[] = [
  {
    title: 'Targeted Practice',
    tint: tints.violet,
    tiles: [
      { label: 'Custom Test', icon: toolIcons['custom-test'], opens: ['CustomTest'] },
      { label: 'Mistakes', icon: toolIcons.mistakes, opens: ['Mistakes'] },
      { label: 'Power Check', icon: toolIcons['power-check'], opens: ['PowerCheck'] },
      { label: 'By Status', icon: toolIcons['practice-status'], opens: ['PracticeByStatus'] },
    ],
  },
  {
    title: 'Notes & Revision',
    tint: tints.emerald,
    tiles: [
      { label: 'Study Plan', icon: toolIcons['study-plan'], opens: ['StudyPlan'] },
      {
        label: 'Revision Schedule',
        icon: toolIcons['revision-schedule'],
        opens: ['RevisionSchedule'],
      },
      { label: 'Questions', icon: toolIcons['question-history'], opens: ['QuestionHistory'] },
      { label: 'eBooks', icon: featherIcon('book'), opens: studyRoute('Ebooks') },
      { label: 'Flash Notes', icon: toolIcons['flash-notes'], opens: ['FlashNotes'] },
      { label: 'Study Notes', icon: toolIcons['study-notes'], opens: ['StudyNotes'] },
      { label: 'My Notes', icon: toolIcons['my-notes'], opens: ['MyNotes'] },
      { label: 'Sticky Notes', icon: toolIcons['sticky-notes'], opens: ['StickyNotes'] },
    ],
  },
  {
    title: 'Planning & Tools',
    tint: tints.amber,
    tiles: [
      {
        label: 'Syllabus Planner',
        icon: toolIcons['syllabus-planner'],
        opens: ['SyllabusPlanner'],
      },
      { label: 'To-Do', icon: toolIcons.todo, opens: ['Todo'] },
      { label: 'Habit Tracker', icon: toolIcons['habit-tracker'], opens: ['HabitTracker'] },
      { label: 'Timetable', icon: toolIcons.timetable, opens: ['Timetable'] },
      { label: 'Focus Timer', icon: toolIcons.focus, opens: ['Focus'] },
      { label: 'Search', icon: featherIcon('search'), opens: ['Search'] },
      { label: 'Countdown', icon: toolIcons.countdowns, opens: ['Countdown'] },
      { label: 'App Usage', icon: featherIcon('activity'), opens: ['AppUsage'] },
    ],
  },
];
