import { useEffect, useRef } from 'react';
import type { FocusCountdown } from '../../../../api/shapes/organisers';
import type { Clock } from '../../../../core/useClock';
import { isOver } from './targets';

/** An edited one is another: it can end again. */
const nameOf = ({ _id, label, start, end }: FocusCountdown) =>
  JSON.stringify([_id, label, start, end]);

/** Tells of each target that ends while the list is shown, once; not of those that were over before. */
export function useEndedTargets(
  targets: FocusCountdown[],
  clock: Clock,
  tell: (target: FocusCountdown) => void,
) {
  const told = useRef<Set<string>>(null);
  useEffect(() => {
    const endedBy = (now: number) => targets.filter((target) => isOver(target, now));
    told.current ??= new Set(endedBy(Date.now()).map(nameOf));
    for (const target of endedBy(clock.get())) {
      const name = nameOf(target);
      if (told.current.has(name)) continue;
      told.current.add(name);
      tell(target);
    }
  });
}
