import { useRef, type ComponentRef } from 'react';
import { ScrollView, Text, useWindowDimensions, View, type LayoutChangeEvent } from 'react-native';
import { ChipLine } from './ChipLine';
import { FilterChip } from './FilterSheet';
import type { IconComponent } from './icons';

interface Option<Value> {
  value: Value;
  label: string;
  icon?: IconComponent;
}

interface ChipRowProps<Value> {
  /** What is chosen here. */
  label?: string;
  options: readonly Option<Value>[];
  value: Value;
  onChange: (value: Value) => void;
  tint?: string;
  disabled?: boolean;
}

/** One choice of several, in one line that scrolls sideways. */
export function ChipRow<Value extends string | number | null>({
  label,
  options,
  value,
  onChange,
  tint,
  disabled = false,
}: ChipRowProps<Value>) {
  const { width: screenWidth } = useWindowDimensions();
  const line = useRef<ComponentRef<typeof ScrollView>>(null);
  const isPlaced = useRef(false);

  /** What was chosen the last time may stand far at the right. */
  function showChosen({ nativeEvent: { layout } }: LayoutChangeEvent) {
    if (isPlaced.current) return;
    isPlaced.current = true;
    const isHidden = layout.x + layout.width > screenWidth - 32;
    if (isHidden) line.current?.scrollTo({ x: layout.x - screenWidth / 3, animated: false });
  }

  return (
    <View role="group" aria-label={label}>
      {label ? <Text className="mb-1 text-xs/5 font-semibold text-muted">{label}</Text> : null}
      <ChipLine ref={line}>
        <View className="flex-row gap-2">
          {options.map((option) => (
            <View
              key={String(option.value)}
              onLayout={option.value === value ? showChosen : undefined}
            >
              <FilterChip
                {...option}
                // Off, the full colour would be too pale to read.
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
