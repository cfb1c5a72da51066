import { act, render } from '@testing-library/react-native';
import { inScreen } from '../../../jest/inScreen';
import { openStore } from '../../../jest/openStore';
import { currentDialog, dialog } from '../dialog';
import { useConfirmLeaving, useUnsavedTextGuard } from './leaveGuard';
import { navigationRef } from './navigationRef';

const discard = jest.fn();

function Game() {
  useUnsavedTextGuard({ isUnsaved: true, discard });
  useUnsavedTextGuard({ isUnsaved: true, discard });
  useConfirmLeaving(true, 'Leave game?', 'It ends.');
  return null;
}

test('a screen with a game and two unsaved texts is left after two dialogs', async () => {
  const phone = openStore({});
  const { wrapper } = inScreen(phone);
  render(<Game />, { wrapper });
  const leave = () =>
    act(() => navigationRef.reset({ index: 0, routes: [{ name: 'Other' }] } as never));
  const goOn = () => act(() => void currentDialog()?.onConfirm?.());
  const isHeld = () => navigationRef.getCurrentRoute()?.name === ('Shown' as string);

  leave();
  expect(currentDialog()?.title).toBe('Leave without saving?');
  goOn();
  expect(currentDialog()?.title).toBe('Leave game?');
  dialog.close();
  expect(isHeld()).toBe(true);

  expect(discard).not.toHaveBeenCalled();

  leave();
  goOn();
  expect(isHeld()).toBe(true);
  goOn();
  expect(isHeld()).toBe(false);
  expect(discard).toHaveBeenCalledTimes(2);
  await phone.close();
});
