import { View } from 'react-native';
import { IconButton } from '../../../../ui/IconButton';
import { tints, useTintInk } from '../../../../ui/theme';

interface MarkButtonsProps {
  /** Absent where what was marked can't be opened. */
  onOpen?: () => void;
  /** What the bin does. */
  removes: string;
  canRemove?: boolean;
  onRemove: () => void;
}

/** What can be done with something marked in the study material. */
export function MarkButtons({ onOpen, removes, canRemove = true, onRemove }: MarkButtonsProps) {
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
        label={removes}
        tint={inkOf(tints.rose)}
        disabled={!canRemove}
        onPress={onRemove}
      />
    </View>
  );
}
