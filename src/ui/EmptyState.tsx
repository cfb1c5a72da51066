import type { ReactNode } from 'react';
import { Text, View } from 'react-native';
import type { IconComponent } from './icons';
import { Tappable } from './Tappable';
import { useThemeColors, withAlpha } from './theme';

interface EmptyStateProps {
  icon: IconComponent;
  title: string;
  message?: string;
  /** The button needs both `actionLabel` and `onAction`. */
  actionLabel?: string;
  onAction?: () => void;
  /** Drawn below the button. */
  children?: ReactNode;
}

export function EmptyState({
  icon: Icon,
  title,
  message,
  actionLabel,
  onAction,
  children,
}: EmptyStateProps) {
  const { accent } = useThemeColors();
  return (
    <View className="items-center px-8 py-12">
      <View
        className="mb-4 size-16 items-center justify-center rounded-2xl"
        style={{ backgroundColor: withAlpha(accent, '1a') }}
      >
        <Icon size={28} color={accent} />
      </View>
      <Text
        textBreakStrategy="balanced"
        className="text-center text-lg font-bold text-text-strong web:text-balance"
      >
        {title}
      </Text>
      {message ? (
        <Text
          textBreakStrategy="balanced"
          className="mt-1 max-w-80 text-center text-sm/6 text-secondary web:text-balance"
        >
          {message}
        </Text>
      ) : null}
      {actionLabel && onAction ? (
        <Tappable
          label={actionLabel}
          className="mt-5 min-h-11 justify-center rounded-full bg-accent px-6 py-2 active:bg-accent-hover"
          onPress={onAction}
        >
          <Text className="text-center text-base font-bold text-white">{actionLabel}</Text>
        </Tappable>
      ) : null}
      {children}
    </View>
  );
}
