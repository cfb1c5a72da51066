import { startTransition, useOptimistic } from 'react';
import { Text, View } from 'react-native';
import type { IconComponent } from './icons';
import { Tappable } from './Tappable';
import { inkOn, tints, useFill, useThemeColors } from './theme';

interface Segment<Value> {
  value: Value;
  label: string;
  icon?: IconComponent;
  /** Its colour when chosen; by default that of the whole row. */
  tint?: string;
}

interface SegmentsProps<Value> {
  /** Names what is chosen. */
  label: string;
  options: readonly Segment<Value>[];
  value: Value;
  onChange: (value: Value) => void;
  tint?: string;
  /** Draws icons above their labels, for many segments. */
  isStacked?: boolean;
}

/**
 * A single choice of a few, side by side. The new choice is marked at once, before the slower content that depends
 * on it is drawn.
 */
export function Segments<Value extends string | number>({
  label,
  options,
  value,
  onChange,
  tint = tints.indigo,
  isStacked = false,
}: SegmentsProps<Value>) {
  const { muted } = useThemeColors();
  const fillOf = useFill();
  const [chosen, mark] = useOptimistic(value);
  const choose = (next: Value) =>
    startTransition(() => {
      mark(next);
      onChange(next);
    });
  return (
    <View
      role="group"
      aria-label={label}
      className="flex-row rounded-2xl border border-border bg-surface1 p-1"
    >
      {options.map((option) => {
        const isChosen = option.value === chosen;
        const ground = fillOf(option.tint ?? tint);
        const ink = isChosen ? inkOn(ground) : muted;
        return (
          <Tappable
            key={option.value}
            label={option.label}
            selected={isChosen}
            className={`min-h-11 shrink grow items-center justify-center rounded-xl px-0.5 py-1 active:opacity-70 ${isStacked ? 'gap-0.5' : 'flex-row gap-1.5'}`}
            style={isChosen && { backgroundColor: ground }}
            onPress={() => choose(option.value)}
          >
            {option.icon && <option.icon size={15} color={ink} />}
            <Text
              numberOfLines={1}
              // Larger names wouldn't fit side by side.
              maxFontSizeMultiplier={1.1}
              className={`shrink font-bold ${isStacked ? 'text-[11px]/4' : 'text-[13px]/5'} ${isChosen ? '' : 'text-secondary'}`}
              style={isChosen && { color: ink }}
            >
              {option.label}
            </Text>
          </Tappable>
        );
      })}
    </View>
  );
}
