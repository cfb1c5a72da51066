/*
 * Draws the dialog that confirms the removal of a highlight. It holds no state: the parent says
 * whether it is visible, running or failed, and gets onClose or onRemove back. A failure is shown
 * inside the card, where the user can press Remove again.
 */
import { Text, View } from 'react-native';
import { DialogButton } from '../../../../ui/DialogButton';
import { IconButton } from '../../../../ui/IconButton';
import { featherIcon } from '../../../../ui/icons';
import { IconTile } from '../../../../ui/IconTile';
import { ModalCard } from '../../../../ui/ModalCard';
import { tints } from '../../../../ui/theme';

const BinIcon = featherIcon('trash-2');

interface RemoveHighlightCardProps {
  visible: boolean;
  isRemoving: boolean;
  failure: string | undefined;
  onClose: () => void;
  onRemove: () => void;
}

/** Asks before a highlight is deleted, which can't be undone. */
export function RemoveHighlightCard({
  visible,
  isRemoving,
  failure,
  onClose,
  onRemove,
}: RemoveHighlightCardProps) {
  // The x button and the modal's own close request stay usable during a removal, so they rely on
  // this check; Cancel is disabled as well. Closing midway wouldn't stop the request, and a later
  // failure would make the parent show the card again.
  const close = () => {
    if (!isRemoving) onClose();
  };
  return (
    <ModalCard visible={visible} title="Remove highlight?" className="max-w-90" onClose={close}>
      <View className="items-center px-6 pt-7 pb-5">
        <IconTile icon={BinIcon} tint={tints.rose} size={56} radius={28} />
        <Text className="mt-4 text-center text-lg/7 font-bold text-text-strong">
          Remove highlight?
        </Text>
        <Text className="mt-1 text-center text-base/6 text-text">{"This can't be undone."}</Text>
        {/* The card would cover a toast. */}
        {failure && (
          <Text
            role="alert"
            accessibilityLiveRegion="assertive"
            className="mt-3 text-center text-sm/6 font-semibold text-danger"
          >
            {failure}
          </Text>
        )}
      </View>
      <View className="flex-row justify-center gap-3 border-t border-border p-4">
        <DialogButton label="Cancel" disabled={isRemoving} onPress={close} />
        <DialogButton
          label="Remove"
          icon={BinIcon}
          color={tints.rose}
          busy={isRemoving}
          onPress={onRemove}
        />
      </View>
      <IconButton icon="x" label="Close" className="absolute top-1.5 right-1.5" onPress={close} />
    </ModalCard>
  );
}
