import { tints, withAlpha } from '../../../ui/theme';
import { DAY_KIND, type DayKind } from './dayTimeline';

/** Text colours on a day's background: white would be hard to read on the lighter ones. */
const inks = {
  white: { text: 'text-white', dot: 'bg-white' },
  dark: { text: 'text-gray-900', dot: 'bg-gray-900' },
  byScheme: { text: 'text-gray-900 dark:text-white', dot: 'bg-gray-900 dark:bg-white' },
  soft: { text: 'text-gray-600 dark:text-gray-300', dot: 'bg-gray-600 dark:bg-gray-300' },
};

interface DayLook {
  fill: string;
  /** The border of a day whose work is still to come. */
  edge?: string;
  ink: (typeof inks)[keyof typeof inks];
  /** How the day went, in a word. */
  word: string;
}

const pale = withAlpha(tints.slate, '22');

export const dayLooks: Record<DayKind, DayLook> = {
  [DAY_KIND.CLEARED]: { fill: tints.emerald, ink: inks.dark, word: 'Cleared' },
  [DAY_KIND.PARTIAL]: { fill: tints.amber, ink: inks.dark, word: 'Partial' },
  [DAY_KIND.MISSED]: { fill: withAlpha(tints.rose, 'cc'), ink: inks.byScheme, word: 'Missed' },
  [DAY_KIND.TODAY]: { fill: tints.indigo, ink: inks.white, word: 'Today' },
  [DAY_KIND.PLANNED]: {
    fill: pale,
    edge: withAlpha(tints.indigo, '80'),
    ink: inks.soft,
    word: 'Planned',
  },
  [DAY_KIND.BONUS]: { fill: withAlpha(tints.violet, 'b3'), ink: inks.byScheme, word: 'Bonus' },
  [DAY_KIND.REST]: { fill: pale, ink: inks.soft, word: 'No plan' },
  [DAY_KIND.STUDIED]: { fill: pale, ink: inks.soft, word: 'Studied' },
};

/** The kinds that the legend explains. */
export const explainedKinds = [
  DAY_KIND.CLEARED,
  DAY_KIND.PARTIAL,
  DAY_KIND.MISSED,
  DAY_KIND.PLANNED,
  DAY_KIND.BONUS,
];
