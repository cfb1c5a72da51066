/*
 * Draws the logout button at the right edge of the page. A tap asks for confirmation first, and
 * the message is put together at that moment, so that it holds what `unsentSummary` returns then
 * and not at the last render. Confirming signs the user out, with the button busy meanwhile.
 */
import { useState } from 'react';
import { View } from 'react-native';
import { dialog } from '../../../core/dialog';
import { joined } from '../../../core/fields';
import { unsentSummary } from '../../../core/offline/unsentSummary';
import { useThunkDispatch } from '../../../core/requests/useThunkDispatch';
import { featherIcon } from '../../../ui/icons';
import { PillButton } from '../../../ui/PillButton';
import { tints } from '../../../ui/theme';
import { signOut } from '../signIn/leaveAccount';

const Exit = featherIcon('log-out');

export function LogoutButton() {
  const dispatch = useThunkDispatch();
  const [isLeaving, setLeaving] = useState(false);

  // Runs on confirmation, not on the tap itself, so a cancelled dialog leaves `isLeaving`
  // untouched.
  async function logOut() {
    setLeaving(true);
    await signOut(dispatch);
    setLeaving(false);
  }

  return (
    <View className="flex-row justify-end">
      <PillButton
        icon={Exit}
        label="Logout"
        tint={tints.rose}
        busy={isLeaving}
        onPress={() =>
          dialog.confirm({
            title: 'Logout',
            message: joined(['Are you sure you want to log out?', unsentSummary()], '\n'),
            variant: 'danger',
            confirmLabel: 'Logout',
            onConfirm: logOut,
          })
        }
      />
    </View>
  );
}
