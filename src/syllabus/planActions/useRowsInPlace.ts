import type { PlanItem } from '../../api/shapes/study';
import { useHeldInPlace } from '../../core/useHeldInPlace';
import { useStableCallbacks } from '../../core/useStableCallbacks';
import type { UnitActions } from './PlanUnitRow';

/**
 * Keeps lists of planned chapters in place after a tick: a ticked chapter leaves them, and the next one
 * would slide under the finger. Render them from `settled`, with the returned `actions`.
 */
export function useRowsInPlace<Shown, Actions extends UnitActions>(
  shown: Shown,
  plan: object | undefined,
  currentActions: Actions,
) {
  'use memo'; // New `actions` on each render would re-render the lists.
  const { settled, hold } = useHeldInPlace(shown, plan);
  const { toggleUnit } = useStableCallbacks({
    toggleUnit(item: PlanItem) {
      hold();
      currentActions.toggleUnit(item);
    },
  });
  return { settled, actions: { ...currentActions, toggleUnit } };
}
