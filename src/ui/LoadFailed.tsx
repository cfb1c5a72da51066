import type { ReactNode } from 'react';
import { View } from 'react-native';
import { EmptyState } from './EmptyState';
import { featherIcon, type IconComponent } from './icons';
import { useRetryOrSignIn } from './useRetryOrSignIn';

const AlertIcon = featherIcon('alert-circle');

interface LoadFailedProps {
  icon?: IconComponent;
  title?: string;
  message?: string;
  actionLabel?: string;
  /** Absent where a retry wouldn't help. */
  onRetry?: () => void;
  /** Drawn below the button. */
  children?: ReactNode;
}

/** Replaces content that couldn't be loaded: a failure must not look like an empty list. */
export function LoadFailed({
  icon = AlertIcon,
  title = "Couldn't load this",
  message,
  actionLabel = 'Try again',
  onRetry,
  children,
}: LoadFailedProps) {
  const remedy = useRetryOrSignIn({ message, actionLabel, onRetry });
  return (
    // Not collapsable: Android would remove a view that draws nothing itself, and announce nothing.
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
