import { View } from 'react-native';
import { IconButton } from '../../../../ui/IconButton';
import { tints, useTintInk } from '../../../../ui/theme';

interface MarkButtonsProps {
  /** Undefined if the source can't be opened. */
  onOpen?: () => void;
  /** The label of the delete button. */
  removeLabel: string;
  canRemove?: boolean;
  onRemove: () => void;
}

/** The buttons for a highlight, a saved box or a bookmarked chapter. */
export function MarkButtons({ onOpen, removeLabel, canRemove = true, onRemove }: MarkButtonsProps) {
  const inkOf = useTintInk();
  return (
    <View className="-mr-2 ml-auto flex-row">
      {onOpen && (
        <IconButton
          size={16}
          icon="external-link"
          label="Open in the study material"
          tint={inkOf(tints.indigo)}
          onPress={onOpen}
        />
      )}
      <IconButton
        size={16}
        icon="trash-2"
        label={removeLabel}
        tint={inkOf(tints.rose)}
        disabled={!canRemove}
        onPress={onRemove}
      />
    </View>
  );
}
