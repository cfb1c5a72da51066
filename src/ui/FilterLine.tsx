import type { ReactNode } from 'react';
import { Text, useWindowDimensions, View, type LayoutChangeEvent } from 'react-native';
import { ChipLine } from './ChipLine';
import type { IconComponent } from './icons';
import { Tappable } from './Tappable';
import { inkOn, tints, useFill } from './theme';
import { useScrollToChosen } from './useScrollToChosen';

const CAPTION_WIDTH = 80;

interface FilterLineProps {
  caption: string;
  /** Draws the chips. `showChosen` is the `onLayout` of the chosen one, which may be far to the right. */
  children: (showChosen: (event: LayoutChangeEvent) => void) => ReactNode;
}

/** One of several filters: its name, then its values, which scroll sideways. */
export function FilterLine({ caption, children }: FilterLineProps) {
  'use memo';
  const captionWidth = CAPTION_WIDTH * useWindowDimensions().fontScale;
  const { line, showChosen } = useScrollToChosen(captionWidth + 56);
  return (
    <View role="group" aria-label={caption} className="flex-row items-center gap-2">
      <Text
        className="text-[10px]/4 font-bold text-secondary uppercase"
        style={{ width: captionWidth }}
      >
        {caption}
      </Text>
      <View className="flex-1">
        <ChipLine {...line}>{children(showChosen)}</ChipLine>
      </View>
    </View>
  );
}

interface LineChipProps {
  label: string;
  /** For people who hear the screen, if the label alone says too little. */
  spokenLabel?: string;
  icon?: IconComponent;
  isChosen: boolean;
  tint?: string;
  onPress: () => void;
}

export function LineChip({
  label,
  spokenLabel = label,
  icon: ChipIcon,
  isChosen,
  tint = tints.indigo,
  onPress,
}: LineChipProps) {
  'use memo';
  const fill = useFill()(tint);
  const ink = inkOn(fill);
  return (
    <Tappable
      label={spokenLabel}
      selected={isChosen}
      // The touch target is higher than the chip.
      className="min-h-11 min-w-11 justify-center active:opacity-60"
      onPress={onPress}
    >
      <View
        className="min-h-8 flex-row items-center justify-center gap-1.5 rounded-full border border-neutral-300 bg-neutral-100 px-3 dark:border-neutral-700 dark:bg-neutral-900"
        style={isChosen && { borderColor: fill, backgroundColor: fill }}
      >
        {ChipIcon && <ChipIcon size={14} color={ink} />}
        <Text
          className="text-sm/6 font-semibold text-neutral-700 dark:text-neutral-200"
          style={isChosen && { color: ink }}
        >
          {label}
        </Text>
      </View>
    </Tappable>
  );
}
