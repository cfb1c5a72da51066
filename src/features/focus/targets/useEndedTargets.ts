import { useEffect, useRef } from 'react';
import type { FocusCountdown } from '../../../api/shapes/organisers';
import { isOver } from './targets';

/**
 * Tells of each target that ends while the list is shown, once; those that were over before are
 * passed over. An edited one is told of again.
 */
export function useEndedTargets(
  targets: FocusCountdown[],
  /** The ids of those that are over by now, as a text: it changes with them. */
  endedIds: string,
  tell: (target: FocusCountdown) => void,
) {
  const known = useRef<Set<string>>(null);
  useEffect(() => {
    known.current ??= new Set(
      targets.filter((target) => isOver(target, Date.now())).map(({ _id }) => _id),
    );
    for (const target of targets) {
      if (!endedIds.includes(target._id) || known.current.has(target._id)) continue;
      known.current.add(target._id);
      tell(target);
    }
  });
  return { forget: (id: string) => void known.current?.delete(id) };
}
