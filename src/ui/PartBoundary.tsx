import type { ReactNode } from 'react';
import { FailureBoundary, type Failed } from './FailureBoundary';
import { LoadFailed } from './LoadFailed';
import { Loading } from './Loading';
import { SurfaceCard } from './SurfaceCard';

/** Around one card of a screen: when it can't be drawn, the others work on. */
export function PartBoundary({ children }: { children: ReactNode }) {
  return (
    <FailureBoundary
      renderFailed={(failed) => (
        <SurfaceCard level="sm">
          <FailedPart {...failed} />
        </SurfaceCard>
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
