import { Text, View } from 'react-native';
import { ChipLine } from './ChipLine';
import { FilterChip } from './FilterSheet';
import type { IconComponent } from './icons';
import { useScrollToChosen } from './useScrollToChosen';

interface Option<Value> {
  value: Value;
  label: string;
  icon?: IconComponent;
}

interface ChipRowProps<Value> {
  /** Names what is chosen. */
  label?: string;
  options: readonly Option<Value>[];
  value: Value;
  onChange: (value: Value) => void;
  tint?: string;
  disabled?: boolean;
}

/** A single choice, as a line of chips that scrolls sideways. */
export function ChipRow<Value extends string | number | null>({
  label,
  options,
  value,
  onChange,
  tint,
  disabled = false,
}: ChipRowProps<Value>) {
  const { line, showChosen } = useScrollToChosen();
  return (
    <View role="group" aria-label={label}>
      {label ? <Text className="mb-1 text-xs/5 font-semibold text-secondary">{label}</Text> : null}
      <ChipLine {...line}>
        <View className="flex-row gap-2">
          {options.map((option, index) => (
            <View
              // Mounted anew where it moves to: a browser reports only the layout of a chip that has just come.
              key={`${index} ${option.value}`}
              onLayout={option.value === value ? showChosen : undefined}
            >
              <FilterChip
                {...option}
                // A disabled chip in the full colour would be too pale to read.
                active={option.value === value && !disabled}
                tint={tint}
                disabled={disabled}
                onPress={() => onChange(option.value)}
              />
            </View>
          ))}
        </View>
      </ChipLine>
    </View>
  );
}
