import { useState } from 'react';
import { Text, View } from 'react-native';
import { ACCOUNT_DELETION_URL } from '../../../core/config';
import { dialog } from '../../../core/dialog';
import { useThunkDispatch } from '../../../core/requests/useThunkDispatch';
import { featherIcon } from '../../../ui/icons';
import { WideButton } from '../../../ui/WideButton';
import { deleteAccount } from '../signIn/leaveAccount';

const Trash = featherIcon('trash-2');
const RED = '#dc2626';
/** The address for display. */
const address = ACCOUNT_DELETION_URL.replace(/^https?:\/\//, '');

export function DeleteAccountPanel() {
  const dispatch = useThunkDispatch();
  const [isDeleting, setDeleting] = useState(false);

  // Handed to the dialog as `onConfirm`, so it never runs straight from the tap. The flag goes up
  // before the await, which changes the label to "Deleting…", and comes down once `deleteAccount`
  // resolves.
  async function deleteForever() {
    setDeleting(true);
    await deleteAccount(dispatch);
    setDeleting(false);
  }

  return (
    <View className="gap-2 rounded-2xl border border-red-500/40 bg-red-50 p-4 dark:bg-red-500/10">
      <Text
        accessibilityRole="header"
        className="text-base/6 font-bold text-red-700 dark:text-red-300"
      >
        Delete Account
      </Text>
      <Text className="text-[13px]/5 text-text">
        {`Permanently delete your account and all personal data (study progress, history, bookmarks, notes). This cannot be undone. You can also do this at ${address}.`}
      </Text>
      <WideButton
        icon={Trash}
        label={isDeleting ? 'Deleting…' : 'Delete My Account'}
        tint={RED}
        isFilled
        busy={isDeleting}
        onPress={() =>
          dialog.confirm({
            title: 'Delete Account?',
            message:
              'This permanently deletes your account, study progress, test history, bookmarks, notes and all other personal data. This cannot be undone.',
            variant: 'danger',
            confirmLabel: 'Delete Forever',
            onConfirm: deleteForever,
          })
        }
      />
    </View>
  );
}
