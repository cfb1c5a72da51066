import type { PlanMeasurement } from './planProgress';
import type { PLAN_PROGRESS_RANGES } from './shownRange';
import type { Measure } from './progressValues';

/** What the user chose to see. Each press makes a new object, which resets the selected day. */
export interface Choice extends Measure {
  range: (typeof PLAN_PROGRESS_RANGES)[number]['key'];
  /** The first and last day of the custom range; empty until one was chosen. */
  from: string;
  to: string;
}

export const initialChoice: Choice = {
  metric: 'topics',
  view: 'total',
  range: 'full',
  from: '',
  to: '',
};

/** A custom range starts out with the plan's own dates. */
export const withRange = (
  choice: Choice,
  range: Choice['range'],
  { planFrom, planTo }: PlanMeasurement['range'],
): Choice =>
  range === 'custom' && !choice.from
    ? { ...choice, range, from: planFrom, to: planTo }
    : { ...choice, range };
