import type { ReactNode } from 'react';
import { View } from 'react-native';
import { FailureBoundary, type Failed } from './FailureBoundary';
import { LoadFailed } from './LoadFailed';
import { Loading } from './Loading';

/** Around one card of a screen: when it can't be drawn, the others work on. */
export function PartBoundary({ children }: { children: ReactNode }) {
  return (
    <FailureBoundary
      renderFailed={(failed) => (
        <View className="rounded-2xl border border-border bg-surface1">
          <FailedPart {...failed} />
        </View>
      )}
    >
      {children}
    </FailureBoundary>
  );
}

export function FailedPart({ isRetrying, onRetry }: Failed) {
  if (isRetrying) return <Loading />;
  return (
    <LoadFailed
      message="Something went wrong here. Everything else still works."
      onRetry={onRetry}
    />
  );
}
