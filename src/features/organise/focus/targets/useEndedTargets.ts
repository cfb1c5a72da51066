import { useEffect, useRef } from 'react';
import type { FocusCountdown } from '../../../../api/shapes/organisers';
import type { Clock } from '../../../../core/useClock';
import { isOver } from './targets';

/** Changes with every edit, because an edited target can end again. */
const keyOf = ({ _id, label, start, end }: FocusCountdown) =>
  JSON.stringify([_id, label, start, end]);

/** Calls `onEnded` once for each target that ends while the list is shown, not for those that were over before. */
export function useEndedTargets(
  targets: FocusCountdown[],
  clock: Clock,
  onEnded: (target: FocusCountdown) => void,
) {
  const reported = useRef<Set<string>>(null);
  useEffect(() => {
    const endedBy = (now: number) => targets.filter((target) => isOver(target, now));
    reported.current ??= new Set(endedBy(Date.now()).map(keyOf));
    for (const target of endedBy(clock.get())) {
      const key = keyOf(target);
      if (reported.current.has(key)) continue;
      reported.current.add(key);
      onEnded(target);
    }
  });
}
