import { counted } from '../../core/counted';
import type { PlanProgress } from './planProgress';

/** Where the user stands, in a sentence; empty without a plan. */
export function planProgressHeadline({ hasPlan, topics, questions }: PlanProgress): string {
  if (!hasPlan) return '';
  const { total, done, expected, delta } = topics;
  if (done >= total) return 'Whole plan covered — every planned topic is ticked off.';
  if (delta) {
    const distance = `${counted(Math.abs(delta), 'topic')} ${delta < 0 ? 'behind' : 'ahead'}`;
    return `You're ${distance} — the plan wanted ${expected} by today, you've done ${done}.`;
  }
  const accuracy = questions.answered ? ` at ${questions.accuracy}% accuracy` : '';
  return `Exactly on plan — ${done} of ${total} topics done${accuracy}.`;
}
