import { Pressable, Text, View } from 'react-native';
import { tapFeedback } from '../ui/haptics';
import { Icon } from '../ui/icons';
import { tints } from '../ui/theme';
import {
  CONTENT_FONT_MAX,
  CONTENT_FONT_MIN,
  CONTENT_FONT_STEP,
  type ContentFont,
} from './contentFont';

interface FontSizeStepperProps extends ContentFont {
  color?: string;
  /** For crowded headers. */
  compact?: boolean;
}

export function FontSizeStepper({
  fontPx,
  bumpFont,
  color = tints.indigo,
  compact = false,
}: FontSizeStepperProps) {
  const button = (label: string, icon: 'zoom-in' | 'zoom-out', change: number, isOff: boolean) => (
    <Pressable
      accessibilityRole="button"
      accessibilityLabel={label}
      aria-disabled={isOff}
      disabled={isOff}
      hitSlop={6}
      className={`h-8 items-center justify-center active:opacity-60 ${compact ? 'px-1.5' : 'px-2.5'}`}
      style={isOff && { opacity: 0.35 }}
      onPress={() => {
        tapFeedback();
        bumpFont(change);
      }}
    >
      <Icon name={icon} size={compact ? 13 : 14} color={color} />
    </Pressable>
  );
  return (
    <View className="flex-row items-center rounded-full border border-border bg-surface1">
      {button('Decrease text size', 'zoom-out', -CONTENT_FONT_STEP, fontPx <= CONTENT_FONT_MIN)}
      <Text
        className={`border-x border-border text-center text-[11px]/4 font-semibold text-text ${compact ? 'min-w-[22px]' : 'min-w-[30px]'}`}
      >
        {fontPx}
      </Text>
      {button('Increase text size', 'zoom-in', CONTENT_FONT_STEP, fontPx >= CONTENT_FONT_MAX)}
    </View>
  );
}
