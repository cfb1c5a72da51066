import type { ReactNode } from 'react';
import { View, type StyleProp, type ViewStyle } from 'react-native';
import { ShrinkingTappable } from './motion';
import { useElevation } from './theme';

type Level = 'flat' | 'sm' | 'md' | 'lg';

const shadowByLevel: Partial<Record<Level, 'none' | 'sm' | 'lg'>> = {
  flat: 'none',
  sm: 'sm',
  lg: 'lg',
};

/** The look of a card, for buttons and tiles. */
export const cardLook = 'rounded-2xl border border-black/5 bg-surface1 dark:border-white/10';

interface SurfaceCardProps {
  children?: ReactNode;
  level?: Level;
  /** Replaces the level's shadow by one in the accent colour. */
  glow?: boolean;
  className?: string;
  style?: StyleProp<ViewStyle>;
  /** Makes the card a button: give it an `accessibilityLabel`. */
  onPress?: () => void;
  accessibilityLabel?: string;
}

export function SurfaceCard({
  children,
  level = 'md',
  glow = false,
  className = '',
  style,
  onPress,
  accessibilityLabel,
}: SurfaceCardProps) {
  const shadows = useElevation();
  const look = `overflow-hidden ${cardLook} ${className}`;
  const shadow = shadows[glow ? 'accent' : (shadowByLevel[level] ?? 'md')];

  if (!onPress) {
    return (
      <View className={look} style={[shadow, style]} accessibilityLabel={accessibilityLabel}>
        {children}
      </View>
    );
  }
  return (
    <ShrinkingTappable
      label={accessibilityLabel}
      className={look}
      style={[shadow, style]}
      vibrates
      onPress={onPress}
    >
      {children}
    </ShrinkingTappable>
  );
}
