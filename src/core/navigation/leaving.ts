import { useNavigation, usePreventRemove } from '@react-navigation/native';
import { dialog } from '../dialog';
import { leaveText } from '../unsavedText';

/** Holds the screen, however it is left, while something would be lost with it, until `ask` lets it go. */
export function useHeldScreen(isHeld: boolean, ask: (leave: () => void) => void): void {
  const navigation = useNavigation();
  usePreventRemove(isHeld, ({ data }) => ask(() => navigation.dispatch(data.action)));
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
