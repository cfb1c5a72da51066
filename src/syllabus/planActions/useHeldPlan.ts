import type { PlanItem } from '../../api/shapes/study';
import { useHeldInPlace } from '../../core/useHeldInPlace';
import { useStable } from '../../core/useStable';
import type { UnitActions } from './PlanUnitRow';

/**
 * For lists of a plan's chapters: a ticked one leaves them, and the next would come under the finger. `settled`
 * is what they are drawn by, `actions` are those given.
 */
export function useHeldPlan<Shown, Actions extends UnitActions>(
  shown: Shown,
  plan: object | undefined,
  given: Actions,
) {
  'use memo'; // Other `actions` would have the lists drawn again.
  const { settled, hold } = useHeldInPlace(shown, plan);
  const { toggleUnit } = useStable({
    toggleUnit(item: PlanItem) {
      hold();
      given.toggleUnit(item);
    },
  });
  return { settled, actions: { ...given, toggleUnit } };
}
