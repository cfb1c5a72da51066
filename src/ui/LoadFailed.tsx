import type { ReactNode } from 'react';
import { View } from 'react-native';
import { EmptyState } from './EmptyState';
import { featherIcon, type IconComponent } from './icons';
import { useRemedy } from './useRemedy';

const AlertIcon = featherIcon('alert-circle');

interface LoadFailedProps {
  icon?: IconComponent;
  title?: string;
  message?: string;
  actionLabel?: string;
  /** Absent where trying again would not help. */
  onRetry?: () => void;
  /** Below the button. */
  children?: ReactNode;
}

/** Stands where content would, when it couldn't be loaded: a failure must not look like emptiness. */
export function LoadFailed({
  icon = AlertIcon,
  title = "Couldn't load this",
  message,
  actionLabel = 'Try again',
  onRetry,
  children,
}: LoadFailedProps) {
  const remedy = useRemedy({ message, actionLabel, onRetry });
  return (
    // Android would leave a view out that draws nothing itself, and stay silent.
    <View role="alert" accessibilityLiveRegion="polite" collapsable={false}>
      <EmptyState
        icon={icon}
        title={title}
        message={remedy.message}
        actionLabel={remedy.actionLabel}
        onAction={remedy.onRetry}
      >
        {children}
      </EmptyState>
    </View>
  );
}
