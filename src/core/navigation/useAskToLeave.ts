import { useNavigation, usePreventRemove } from '@react-navigation/native';
import { dialog } from '../dialog';

/** Holds the screen, however it is left, while something would be lost with it, and asks first. */
export function useAskToLeave(isHeld: boolean, title: string, message: string): void {
  const navigation = useNavigation();
  usePreventRemove(isHeld, ({ data }) =>
    dialog.confirm({
      title,
      message,
      variant: 'danger',
      confirmLabel: 'Leave',
      cancelLabel: 'Stay',
      onConfirm: () => navigation.dispatch(data.action),
    }),
  );
}
