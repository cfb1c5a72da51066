import { pluralize } from '../../core/pluralize';
import type { PlanProgress } from './planProgress';

/** A sentence on how the user stands with the plan; empty without a plan. */
export function planProgressHeadline({ hasPlan, topics, questions }: PlanProgress): string {
  if (!hasPlan) return '';
  const { total, done, expected, expectedBefore, delta } = topics;
  if (done >= total) return 'Whole plan covered — every planned topic is ticked off.';
  if (delta < 0) {
    return `You're ${pluralize(-delta, 'topic')} behind — the plan wanted ${expectedBefore} by yesterday, you've done ${expectedBefore + delta} of them.`;
  }
  if (delta) {
    return `You're ${pluralize(delta, 'topic')} ahead — the plan wanted ${expected} by today, you've done ${done}.`;
  }
  const accuracy = questions.answered ? ` at ${questions.accuracy}% accuracy` : '';
  return `Exactly on plan — ${done} of ${pluralize(total, 'topic')} done${accuracy}.`;
}
