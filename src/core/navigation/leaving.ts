import { useNavigation, usePreventRemove, type NavigationAction } from '@react-navigation/native';
import { dialog } from '../dialog';
import { leaveText } from '../unsavedText';

type Ask = (leave: () => void) => void;

interface Hold {
  ask: Ask;
  onLeft?: () => void;
}

/** What holds a screen back from a way out. */
const holds = new WeakMap<NavigationAction, Hold[]>();

/**
 * Holds the screen, however it is left, while something would be lost with it, until `ask` lets it go.
 * Several on one screen ask one after the other, each question once: asked together, the last answer would
 * stand for all. `onLeft` is called when none of them keeps the screen.
 */
export function useHeldScreen(isHeld: boolean, ask: Ask, onLeft?: () => void): void {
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

const askAboutText: Ask = (leave) => leaveText(true, leave);

/** For a form with words that are nowhere else: all of a screen are one question. */
export const useTextBeforeLeaving = (form: { isUnsaved: boolean; discard: () => void }): void =>
  useHeldScreen(form.isUnsaved, askAboutText, form.discard);
