import { startTransition, useEffect, useState } from 'react';
import type { CategoryTree } from '../../api/shapes/auth';
import type { StudyProgressItem, SyllabusPlan } from '../../api/shapes/study';
import { planFiguresOf } from './planFigures';

const REST_MS = 600;

/**
 * The ticks as they were when the finger last rested: a ticked row would else leave its list at once,
 * and a double tap would tick the next one. Another plan or day shows at once.
 */
function useRestedTicks(plan: SyllabusPlan, ticks: StudyProgressItem[], today: string) {
  const [held, setHeld] = useState({ plan, ticks, today });
  const isOther = held.plan !== plan || held.today !== today;
  if (isOther) setHeld({ plan, ticks, today });
  useEffect(() => {
    if (held.ticks === ticks) return;
    const follow = () => setHeld((last) => ({ ...last, ticks }));
    const timer = setTimeout(() => startTransition(follow), REST_MS);
    return () => clearTimeout(timer);
  }, [held.ticks, ticks]);
  return isOther ? ticks : held.ticks;
}

export function usePlanFigures(
  plan: SyllabusPlan,
  ticks: StudyProgressItem[],
  categories: CategoryTree['categories'] | undefined,
  today: string,
) {
  'use memo'; // Of thousands of chapters.
  const rested = useRestedTicks(plan, ticks, today);
  return planFiguresOf(plan, rested, categories, today);
}
