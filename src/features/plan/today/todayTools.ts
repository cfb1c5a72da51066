import { studyRoute, type RoutePair } from '../../../core/navigation/navigationRef';
import { tints } from '../../../ui/theme';
import type { ToolKey } from '../../../ui/toolIcons';

export interface TodayTool {
  key: ToolKey;
  label: string;
  opens: RoutePair | 'flashStudy';
}

interface ToolGroup {
  title: string;
  tint: string;
  tools: readonly TodayTool[];
}

export const toolGroups: readonly ToolGroup[] = [
  {
    title: 'Browse & study',
    tint: tints.violet,
    tools: [
      { key: 'subject', label: 'Subjects', opens: studyRoute('Subject') },
      { key: 'exam', label: 'Exams', opens: studyRoute('Exam') },
      { key: 'daily-quiz', label: 'Daily Quiz', opens: ['Tabs', { screen: 'Quiz' }] },
      { key: 'flash-study', label: 'Flash Study', opens: 'flashStudy' },
      { key: 'countdowns', label: 'Countdowns', opens: ['Countdown'] },
      { key: 'analysis', label: 'Analysis', opens: ['Tabs', { screen: 'Profile' }] },
      { key: 'report', label: 'Study Report', opens: ['StudyReport'] },
    ],
  },
  {
    title: 'Plan',
    tint: tints.blue,
    tools: [
      { key: 'study-plan', label: 'Study Plan', opens: ['StudyPlan'] },
      { key: 'revision-schedule', label: 'Revision', opens: ['RevisionSchedule'] },
      { key: 'syllabus-planner', label: 'Syllabus', opens: ['SyllabusPlanner'] },
      { key: 'timetable', label: 'Timetable', opens: ['Timetable'] },
    ],
  },
  {
    title: 'Practice & test',
    tint: tints.indigo,
    tools: [
      { key: 'custom-test', label: 'Custom Test', opens: ['CustomTest'] },
      { key: 'question-history', label: 'Q. History', opens: ['QuestionHistory'] },
      { key: 'mistakes', label: 'Mistakes', opens: ['Mistakes'] },
      { key: 'power-check', label: 'Power Check', opens: ['PowerCheck'] },
      { key: 'practice-status', label: 'By Status', opens: ['PracticeByStatus'] },
      { key: 'arena', label: 'Arena', opens: ['Arena'] },
      {
        key: 'brain',
        label: 'Brain Games',
        opens: ['Tabs', { screen: 'Quiz', params: { section: 'brain' } }],
      },
    ],
  },
  {
    title: 'Study material',
    tint: tints.emerald,
    tools: [
      { key: 'flash-notes', label: 'Flash Notes', opens: ['FlashNotes'] },
      { key: 'study-notes', label: 'Study Notes', opens: ['StudyNotes'] },
      { key: 'my-notes', label: 'My Notes', opens: ['MyNotes'] },
      { key: 'sticky-notes', label: 'Sticky Notes', opens: ['StickyNotes'] },
    ],
  },
  {
    title: 'Stay on track',
    tint: tints.amber,
    tools: [
      { key: 'todo', label: 'To-Do', opens: ['Todo'] },
      { key: 'habit-tracker', label: 'Habits', opens: ['HabitTracker'] },
      { key: 'focus', label: 'Focus Timer', opens: ['Focus'] },
    ],
  },
];
