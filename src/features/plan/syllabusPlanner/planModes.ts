/*
 * Holds the texts and icons for the orders in which a plan can take its subjects, as a fixed list
 * without logic of its own.
 */
import type { SyllabusPlan } from '../../../api/shapes/study';
import { featherIcon, Sparkles, type IconComponent } from '../../../ui/icons';

interface PlanMode {
  /**
   * The value stored in the plan and in the wizard's draft. `readDraft` falls back to 'hybrid', so
   * that entry has to exist here.
   */
  value: SyllabusPlan['mode'];
  label: string;
  hint: string;
  /**
   * A component rather than a rendered element, so whoever draws it can set the size and colour.
   */
  icon: IconComponent;
}

/** The orders in which a plan can go through its subjects. */
export const PLAN_MODES: readonly PlanMode[] = [
  {
    value: 'sequential',
    label: 'One subject at a time',
    hint: 'Finish a subject completely, then move on. Deep focus, but weak subjects wait until the end.',
    icon: featherIcon('book-open'),
  },
  {
    value: 'hybrid',
    label: 'A few subjects at a time',
    hint: 'Rotate through 2–3 subjects. Variety without chaos — recommended.',
    icon: featherIcon('layers'),
  },
  {
    value: 'parallel',
    label: 'All subjects together',
    hint: 'Touch every subject every day, split by size, so everything finishes on the same day.',
    icon: Sparkles,
  },
];
