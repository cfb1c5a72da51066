import { useNavigation, usePreventRemove, type NavigationAction } from '@react-navigation/native';
import { dialog } from '../dialog';
import { leaveText } from '../unsavedText';

type Ask = (leave: () => void) => void;

/** Who still has a question before a way out is taken. */
const turns = new WeakMap<NavigationAction, Ask[]>();

/**
 * Holds the screen, however it is left, while something would be lost with it, until `ask` lets it go.
 * Several on one screen ask one after the other: asked together, the last answer would stand for all.
 */
export function useHeldScreen(isHeld: boolean, ask: Ask): void {
  const navigation = useNavigation();
  usePreventRemove(isHeld, ({ data: { action } }) => {
    const others = turns.get(action);
    if (others) return void others.push(ask);
    const next: Ask[] = [];
    turns.set(action, next);
    const leave = () => {
      const turn = next.shift();
      if (turn) turn(leave);
      else navigation.dispatch(action);
    };
    ask(leave);
  });
}

export const askToLeave = (title: string, message: string, leave: () => void): void =>
  dialog.confirm({
    title,
    message,
    variant: 'danger',
    confirmLabel: 'Leave',
    cancelLabel: 'Stay',
    onConfirm: leave,
  });

/** For a game that ends with its screen. */
export const useAskToLeave = (isHeld: boolean, title: string, message: string): void =>
  useHeldScreen(isHeld, (leave) => askToLeave(title, message, leave));

/** For words that are nowhere else. */
export const useTextBeforeLeaving = (isUnsaved: boolean): void =>
  useHeldScreen(isUnsaved, (leave) => leaveText(true, leave));
