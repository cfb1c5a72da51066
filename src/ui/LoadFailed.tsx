import type { ReactNode } from 'react';
import { View } from 'react-native';
import { EmptyState } from './EmptyState';
import { featherIcon, type IconComponent } from './icons';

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
  return (
    // Android would leave a view out that draws nothing itself, and stay silent.
    <View role="alert" accessibilityLiveRegion="polite" collapsable={false}>
      <EmptyState
        icon={icon}
        title={title}
        message={message}
        actionLabel={actionLabel}
        onAction={onRetry}
      >
        {children}
      </EmptyState>
    </View>
  );
}
