import {
  ANALYSIS,
  DAILY_QUIZ,
  studyRoute,
  type RoutePair,
} from '../../../core/navigation/navigationRef';

const REVISION_TABS = new Map<string, RoutePair>([
  ['study-plan', ['StudyPlan']],
  ['revision-schedule', ['RevisionSchedule']],
  ['syllabus-planner', ['SyllabusPlanner']],
  ['timetable', ['Timetable']],
  ['custom-test', ['CustomTest']],
  ['question-history', ['QuestionHistory']],
  ['mistakes', ['Mistakes']],
  ['power-check', ['PowerCheck']],
  ['practice-status', ['PracticeByStatus']],
  ['flash-notes', ['FlashNotes']],
  ['study-notes', ['StudyNotes']],
  ['my-notes', ['MyNotes']],
  ['sticky-notes', ['StickyNotes']],
  ['todo', ['Todo']],
  ['habit-tracker', ['HabitTracker']],
  ['focus', ['Focus']],
]);

/** The value of the first "tab" in a query; null when it isn't valid percent-encoding. */
function readTab(query: string): string | null {
  const value = /(?:^|&)tab=([^&]*)/.exec(query)?.[1] ?? '';
  try {
    return decodeURIComponent(value);
  } catch {
    return null;
  }
}

/** The screen for a path of the website; null if the app has none. */
export function resolveNotificationLink(link: unknown): RoutePair | null {
  if (typeof link !== 'string') return null;
  const local = link.trim().replace(/^\/books\/(?=(subject|exam)\/)/, '/');
  if (!local.startsWith('/')) return null;

  const [path = '', query = ''] = local.split('?');
  const tab = readTab(query);
  if (tab === null) return null;

  const [first, second] = path.split('/').filter(Boolean);
  switch (first) {
    case undefined:
      return ['Tabs', { screen: 'Home' }];
    case 'today':
      return studyRoute('Today');
    case 'profile':
      return second === 'notifications' ? ['Notifications'] : ANALYSIS;
    case 'report':
      return ['StudyReport'];
    case 'revision':
      return REVISION_TABS.get(tab) ?? ['Tabs', { screen: 'Revision' }];
    case 'quiz':
      return DAILY_QUIZ;
    case 'subject':
      return studyRoute('Subject');
    case 'exam':
      return studyRoute('Exam');
    case 'notes':
      return ['MyNotes'];
    case 'habits':
      return ['HabitTracker'];
    case 'countdowns':
      return ['Countdown'];
    case 'timetable':
      return ['Timetable'];
    case 'search':
      return ['Search'];
    case 'notifications':
      return ['Notifications'];
    default:
      return null;
  }
}
