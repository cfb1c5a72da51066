import { studyRoute, type RoutePair } from '../../../core/navigation/navigationRef';
import { tools } from '../../../ui/tools';

/** The tabs of the website's revision page that notifications link to. Each tab is named after the tool it shows. */
const REVISION_TABS = [
  'study-plan',
  'revision-schedule',
  'syllabus-planner',
  'timetable',
  'custom-test',
  'question-history',
  'mistakes',
  'power-check',
  'practice-status',
  'flash-notes',
  'study-notes',
  'my-notes',
  'sticky-notes',
  'todo',
  'habit-tracker',
  'focus',
] as const;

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
      return second === 'notifications' ? ['Notifications'] : tools.analysis.opens;
    case 'revision': {
      const tool = REVISION_TABS.find((name) => name === tab);
      return tool ? tools[tool].opens : ['Tabs', { screen: 'Revision' }];
    }
    case 'quiz':
      return tools['daily-quiz'].opens;
    case 'notes':
      return tools['my-notes'].opens;
    case 'habits':
      return tools['habit-tracker'].opens;
    case 'report':
    case 'subject':
    case 'exam':
    case 'countdowns':
    case 'timetable':
    case 'search':
      return tools[first].opens;
    case 'notifications':
      return ['Notifications'];
    default:
      return null;
  }
}
