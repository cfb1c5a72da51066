/*
 * Holds the fixed texts, colours and icons of the weekly papers and looks them up by key. A key
 * that is not in the list gets the first entry, so callers need no check for a missing one, but
 * such a paper then carries the retention texts. A separate helper shortens a time in milliseconds
 * for display.
 */
import type { WeeklyVariant } from '../../../api/shapes/weekly';
import { splitSeconds, twoDigits } from '../../../core/duration';
import { featherIcon, type IconComponent } from '../../../ui/icons';

export interface VariantMeta {
  key: WeeklyVariant;
  /** Short, for a legend. */
  label: string;
  /**
   * More than display text: `weeklyMeta` uses it as the topic of a started paper, and the service
   * finds earlier papers by their topic.
   */
  title: string;
  subtitle: string;
  blurb: string;
  /**
   * Must be a lower-case singular, because `poolNote` puts it in mid-sentence and adds an "s".
   */
  poolNoun: string;
  color: string;
  icon: IconComponent;
}

/** The papers of a week, in the order in which they are drawn everywhere. */
export const WEEKLY_VARIANTS: readonly VariantMeta[] = [
  {
    key: 'easy',
    label: 'Retention',
    title: 'Retention Test',
    subtitle: 'Questions you got right',
    blurb:
      'Everything you have answered correctly, put back in front of you. Anything you miss here is knowledge that has started to fade.',
    poolNoun: 'correct answer',
    color: '#0d9488',
    icon: featherIcon('repeat'),
  },
  {
    key: 'hard',
    label: 'Recovery',
    title: 'Recovery Test',
    subtitle: 'Questions you got wrong',
    blurb:
      'Every question your last attempt got wrong. This is the paper that decides whether your mistakes are actually fixed.',
    poolNoun: 'wrong answer',
    color: '#e11d48',
    icon: featherIcon('tool'),
  },
  {
    key: 'fresh',
    label: 'New Ground',
    title: 'New Ground',
    subtitle: 'Questions you have never solved',
    blurb:
      'Only questions you have never attempted, spread evenly across the syllabus. This is your coverage check.',
    poolNoun: 'unsolved question',
    color: '#7c83f5',
    icon: featherIcon('compass'),
  },
];

/** The service may add a paper before the app knows it. */
export const variantMeta = (key: string): VariantMeta =>
  WEEKLY_VARIANTS.find((variant) => variant.key === key) ?? WEEKLY_VARIANTS[0]!;

/** 45s, 12m, 1h 05m. */
export function formatDuration(ms: unknown): string {
  const { hours, minutes, rest } = splitSeconds(Number(ms) / 1000);
  if (hours) return `${hours}h ${twoDigits(minutes)}m`;
  // Seconds show only below a minute: 750,000 ms is 12 minutes and 30 seconds, and gives "12m".
  return minutes ? `${minutes}m` : `${rest}s`;
}
