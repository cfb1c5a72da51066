import { View } from 'react-native';
import { tints, useTintInk } from '../../../../ui/theme';
import { CardIconButton } from '../CardParts';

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
        <CardIconButton
          icon="external-link"
          label="Open in the study material"
          color={inkOf(tints.indigo)}
          onPress={onOpen}
        />
      )}
      <CardIconButton
        icon="trash-2"
        label={removes}
        color={inkOf(tints.rose)}
        disabled={!canRemove}
        onPress={onRemove}
      />
    </View>
  );
}
