import { View } from 'react-native';
import { ActiveFilter } from '../../../ui/ActiveFilter';
import { ChipLine } from '../../../ui/ChipLine';
import { TextButton } from '../../../ui/TextButton';
import type { ActiveFilterChip } from './browseFilters';

interface ActiveChipsProps {
  chips: ActiveFilterChip[];
  onClear: (axis: ActiveFilterChip['axis']) => void;
  onClearAll: () => void;
}

/** The filters, sort and colours that differ from the defaults, each with a button to reset it. */
export function ActiveChips({ chips, onClear, onClearAll }: ActiveChipsProps) {
  return (
    // Scrolls sideways: four wrapped chips would leave a small phone no room for the cards.
    <View className="pl-3.5">
      <ChipLine>
        <View className="flex-row items-center gap-x-2 pr-3">
          {chips.map(({ axis, ...chip }) => (
            <ActiveFilter key={axis} {...chip} onClear={() => onClear(axis)} />
          ))}
          {chips.length > 1 && (
            <TextButton label="Clear all" className="px-1" onPress={onClearAll} />
          )}
        </View>
      </ChipLine>
    </View>
  );
}
