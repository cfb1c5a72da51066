import { studyRoute, type RoutePair } from '../../core/navigation/navigationRef';
import {
  CalendarClock,
  featherIcon,
  History,
  Hourglass,
  StickyNote,
  Stopwatch,
  type IconComponent,
} from '../../ui/icons';
import { tints } from '../../ui/theme';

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
    { label: 'Daily Quiz', icon: featherIcon('play'), opens: ['Tabs', { screen: 'Quiz' }] },
    { label: 'Flash Study', icon: featherIcon('zap'), opens: 'flashStudy' },
    { label: 'Mixed Practice', icon: featherIcon('shuffle'), opens: 'mixedPractice' },
  ],
};

/** Those further down, in order. */
export const otherGroups: readonly TileGroup[] = [
  {
    title: 'Targeted Practice',
    tint: tints.violet,
    tiles: [
      { label: 'Custom Test', icon: featherIcon('play-circle'), opens: ['CustomTest'] },
      { label: 'Mistakes', icon: featherIcon('rotate-ccw'), opens: ['Mistakes'] },
      { label: 'Power Check', icon: featherIcon('battery-charging'), opens: ['PowerCheck'] },
      { label: 'By Status', icon: featherIcon('list'), opens: ['PracticeByStatus'] },
    ],
  },
  {
    title: 'Notes & Revision',
    tint: tints.emerald,
    tiles: [
      { label: 'Study Plan', icon: featherIcon('target'), opens: ['StudyPlan'] },
      { label: 'Revision Schedule', icon: CalendarClock, opens: ['RevisionSchedule'] },
      { label: 'Questions', icon: History, opens: ['QuestionHistory'] },
      { label: 'eBooks', icon: featherIcon('book'), opens: studyRoute('Ebooks') },
      { label: 'Flash Notes', icon: featherIcon('layers'), opens: ['FlashNotes'] },
      { label: 'Study Notes', icon: featherIcon('edit-3'), opens: ['StudyNotes'] },
      { label: 'My Notes', icon: featherIcon('file-text'), opens: ['MyNotes'] },
      { label: 'Sticky Notes', icon: StickyNote, opens: ['StickyNotes'] },
    ],
  },
  {
    title: 'Planning & Tools',
    tint: tints.amber,
    tiles: [
      { label: 'Syllabus Planner', icon: featherIcon('flag'), opens: ['SyllabusPlanner'] },
      { label: 'To-Do', icon: featherIcon('check-square'), opens: ['Todo'] },
      { label: 'Habit Tracker', icon: featherIcon('repeat'), opens: ['HabitTracker'] },
      { label: 'Timetable', icon: featherIcon('clock'), opens: ['Timetable'] },
      { label: 'Focus Timer', icon: Hourglass, opens: ['Focus'] },
      { label: 'Search', icon: featherIcon('search'), opens: ['Search'] },
      { label: 'Countdown', icon: Stopwatch, opens: ['Countdown'] },
      { label: 'App Usage', icon: featherIcon('activity'), opens: ['AppUsage'] },
    ],
  },
];
