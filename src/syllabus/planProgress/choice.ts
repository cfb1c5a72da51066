import type { PlanProgressHeld } from './planProgress';
import type { PLAN_PROGRESS_RANGES } from './shownRange';
import type { Measure } from './progressValues';

/** What the card was told to show. Each press makes a new one. */
export interface Choice extends Measure {
  range: (typeof PLAN_PROGRESS_RANGES)[number]['key'];
  /** The days of a range set by hand; empty until there was one. */
  from: string;
  to: string;
}

export const firstChoice: Choice = {
  metric: 'topics',
  view: 'total',
  range: 'full',
  from: '',
  to: '',
};

/** A range set by hand begins with the plan's own days. */
export const withRange = (
  choice: Choice,
  range: Choice['range'],
  { planFrom, planTo }: PlanProgressHeld['range'],
): Choice =>
  range === 'custom' && !choice.from
    ? { ...choice, range, from: planFrom, to: planTo }
    : { ...choice, range };
