import { useNavigation, usePreventRemove, type NavigationAction } from '@react-navigation/native';
import { dialog } from '../dialog';
import { confirmDiscard } from '../confirmDiscard';

type Ask = (leave: () => void) => void;

interface Hold {
  ask: Ask;
  onLeft?: () => void;
}

/** By the navigation that would leave the screen, everything on the screen that asks first. */
const holds = new WeakMap<NavigationAction, Hold[]>();

/**
 * While `isHeld`, the screen isn't left in any way before `ask` calls its `leave`. If several parts of a screen ask,
 * their dialogs open one after the other, and equal ones once. `onLeft` is called when all have agreed.
 */
export function useLeaveGuard(isHeld: boolean, ask: Ask, onLeft?: () => void): void {
  const navigation = useNavigation();
  usePreventRemove(isHeld, ({ data: { action } }) => {
    const hold = { ask, onLeft };
    const others = holds.get(action);
    if (others) return void others.push(hold);
    const all: Hold[] = [hold];
    holds.set(action, all);
    const asked = new Set<Ask>();
    const leave = () => {
      const next = all.find((other) => !asked.has(other.ask));
      if (next) {
        asked.add(next.ask);
        return next.ask(leave);
      }
      for (const other of all) other.onLeft?.();
      navigation.dispatch(action);
    };
    leave();
  });
}

export const confirmLeaving = (title: string, message: string, leave: () => void): void =>
  dialog.confirm({
    title,
    message,
    variant: 'danger',
    confirmLabel: 'Leave',
    cancelLabel: 'Stay',
    onConfirm: leave,
  });

/** For a game that would be lost with its screen. */
export const useConfirmLeaving = (isHeld: boolean, title: string, message: string): void =>
  useLeaveGuard(isHeld, (leave) => confirmLeaving(title, message, leave));

const askAboutText: Ask = (leave) => confirmDiscard(true, leave);

/** For a form on a screen. Several forms with unsaved text share one dialog. */
export const useUnsavedTextGuard = (form: { isUnsaved: boolean; discard: () => void }): void =>
  useLeaveGuard(form.isUnsaved, askAboutText, form.discard);
