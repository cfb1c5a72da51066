import { featherIcon, LightBulb, type IconComponent } from '../../../ui/icons';

interface FeatureHighlight {
  icon: IconComponent;
  tint: string;
  title: string;
  desc: string;
}

/** What the app is for, in four points: Home and the Guide show the same ones. */
export const FEATURE_HIGHLIGHTS: readonly FeatureHighlight[] = [
  {
    icon: featherIcon('target'),
    tint: '#6366f1',
    title: 'Comprehensive Practice',
    desc: 'Topic-wise questions for the preliminary and main examinations, with detailed explanations and performance tracking.',
  },
  {
    icon: featherIcon('bar-chart-2'),
    tint: '#8b5cf6',
    title: 'Deep Analytics',
    desc: 'See where you stand: accuracy by subject, streaks and weak areas, all found at once.',
  },
  {
    icon: featherIcon('book-open'),
    tint: '#3b82f6',
    title: 'Structured Study Material',
    desc: 'Read, highlight and listen to selected content for every topic before you attempt its questions.',
  },
  {
    icon: LightBulb,
    tint: '#f59e0b',
    title: 'Smart Revision Tools',
    desc: 'Flash notes, bookmarks, study notes, a habit tracker and a timetable, all in the Revision Hub.',
  },
];
