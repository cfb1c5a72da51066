/*
 * Provides a chip that can be selected, and a row of such chips which scrolls sideways. PickChip
 * holds no state: the parent says whether it is selected and reacts to the press. PickLine works
 * by position, comparing each index with the selected one and reporting the index that was
 * pressed, and it brings the chosen chip into view.
 */
import type { ReactNode } from 'react';
import { Text, View } from 'react-native';
import { ChipLine } from '../../../ui/ChipLine';
import { Tappable } from '../../../ui/Tappable';
import { useTintInk, withAlpha } from '../../../ui/theme';
import { useScrollToChosen } from '../../../ui/useScrollToChosen';

interface PickChipProps {
  title: string;
  /** Shown on a line of its own. */
  detail?: string;
  icon?: ReactNode;
  isSelected: boolean;
  tint: string;
  onPress: () => void;
}

/** A chip for long titles. */
export function PickChip({ title, detail, icon, isSelected, tint, onPress }: PickChipProps) {
  const inkOf = useTintInk();
  // False when not selected, which React Native ignores as a style. Text takes the ink made from
  // the tint, while the border and background use the tint itself.
  const ink = isSelected && { color: inkOf(tint) };
  return (
    <Tappable
      label={detail ? `${title}, ${detail}` : title}
      selected={isSelected}
      className="min-h-11 max-w-52 min-w-16 grow flex-row items-center justify-center gap-1.5 rounded-[22px] border border-neutral-300 px-2 py-1.5 active:opacity-70 dark:border-neutral-700"
      style={isSelected && { borderColor: tint, backgroundColor: withAlpha(tint, '1f') }}
      onPress={onPress}
    >
      {icon ? <View className="shrink-0">{icon}</View> : null}
      <View className="shrink">
        <Text
          numberOfLines={2}
          className="text-center text-sm/6 font-semibold text-text"
          style={ink}
        >
          {title}
        </Text>
        {detail ? (
          <Text numberOfLines={1} className="text-center text-xs/5 text-secondary">
            {detail}
          </Text>
        ) : null}
      </View>
    </Tappable>
  );
}

interface PickLineProps {
  /** Says what is being chosen. */
  label: string;
  tint: string;
  /**
   * The key is taken out before the rest is spread on the chip, because React doesn't pass a key
   * on as a prop.
   */
  chips: { key: string; title: string; detail?: string; icon?: ReactNode }[];
  /**
   * A position in chips, so it has to be renewed when their order changes.
   */
  selected: number;
  onSelect: (index: number) => void;
}

/** A row of `PickChip`s that scrolls sideways. */
export function PickLine({ label, tint, chips, selected: chosen, onSelect }: PickLineProps) {
  // Only the chosen chip's wrapper gets showChosen as its layout handler, so the scrolling works
  // from the measured place of that chip.
  const { line, showChosen } = useScrollToChosen(64);
  return (
    <View role="group" aria-label={label}>
      <ChipLine {...line}>
        <View className="flex-row gap-2">
          {chips.map(({ key, ...chip }, index) => (
            <View key={key} onLayout={index === chosen ? showChosen : undefined}>
              <PickChip
                {...chip}
                tint={tint}
                isSelected={index === chosen}
                onPress={() => onSelect(index)}
              />
            </View>
          ))}
        </View>
      </ChipLine>
    </View>
  );
}
