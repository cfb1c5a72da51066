import { useNavigation, usePreventRemove, type NavigationAction } from '@react-navigation/native';
import { dialog } from '../dialog';
import { confirmDiscard } from '../confirmDiscard';

type Ask = (leave: () => void) => void;

interface Guard {
  ask: Ask;
  onLeft?: () => void;
}

/** For each navigation that was stopped, the guards of all parts of the screen that want to ask first. */
const guardsOf = new WeakMap<NavigationAction, Guard[]>();

/**
 * While `isGuarded`, the screen can't be left in any way before `ask` calls its `leave`. If several parts of a screen
 * ask, their dialogs open one after the other; parts with the same `ask` function share one. `onLeft` is called once
 * the user has agreed to all.
 */
export function useLeaveGuard(isGuarded: boolean, ask: Ask, onLeft?: () => void): void {
  const navigation = useNavigation();
  usePreventRemove(isGuarded, ({ data: { action } }) => {
    const guard = { ask, onLeft };
    const others = guardsOf.get(action);
    if (others) return void others.push(guard);
    const all: Guard[] = [guard];
    guardsOf.set(action, all);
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
export const useConfirmLeaving = (isGuarded: boolean, title: string, message: string): void =>
  useLeaveGuard(isGuarded, (leave) => confirmLeaving(title, message, leave));

const askAboutText: Ask = (leave) => confirmDiscard(true, leave);

/** For a form on a screen. Several forms with unsaved text share one dialog. */
export const useUnsavedTextGuard = (form: { isUnsaved: boolean; discard: () => void }): void =>
  useLeaveGuard(form.isUnsaved, askAboutText, form.discard);
