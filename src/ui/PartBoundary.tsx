import type { ReactNode } from 'react';
import { ActivityIndicator, View } from 'react-native';
import { FailureBoundary, type Failed } from './FailureBoundary';
import { LoadFailed } from './LoadFailed';
import { useThemeColors } from './theme';

interface PartBoundaryProps {
  children: ReactNode;
  message?: string;
}

/** Around one card of a screen: when it can't be drawn, the others work on. */
export function PartBoundary({ children, message }: PartBoundaryProps) {
  return (
    <FailureBoundary
      renderFailed={(failed) => (
        <View className="rounded-2xl border border-border bg-surface1">
          <FailedPart {...failed} message={message} />
        </View>
      )}
    >
      {children}
    </FailureBoundary>
  );
}

export function FailedPart({ isRetrying, onRetry, message }: Failed & { message?: string }) {
  const { accent } = useThemeColors();
  if (isRetrying) {
    return <ActivityIndicator className="py-12" color={accent} accessibilityLabel="Loading" />;
  }
  return (
    <LoadFailed
      message={message ?? 'Something went wrong here. Everything else still works.'}
      onRetry={onRetry}
    />
  );
}
