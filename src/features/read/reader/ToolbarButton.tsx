/*
 * Gives IconButton the size, tint and shape of the toolbar, and can lay a number over its corner.
 * These props follow the spread, so a `size`, `tint` or `className` from the caller is overridden.
 */
import type { ComponentProps } from 'react';
import { Text, View } from 'react-native';
import { IconButton } from '../../../ui/IconButton';
import { useThemeColors } from '../../../ui/theme';

interface ToolbarButtonProps extends ComponentProps<typeof IconButton> {
  /** A number in the corner. */
  badge?: number;
}

/**
 * Only an undefined `badge` draws nothing; a 0 would appear as "0".
 */
export function ToolbarButton({ badge, ...button }: ToolbarButtonProps) {
  const { accent, text } = useThemeColors();
  return (
    <IconButton
      {...button}
      size={19}
      tint={button.selected || button.busy ? accent : text}
      className={`rounded-xl ${button.selected ? 'bg-accent/15' : ''}`}
    >
      {badge !== undefined && (
        <View className="absolute top-0.5 right-0 h-4 min-w-4 items-center justify-center rounded-full bg-accent px-1">
          <Text maxFontSizeMultiplier={1} className="text-[10px]/4 font-bold text-white">
            {badge}
          </Text>
        </View>
      )}
    </IconButton>
  );
}
