import type { ReactNode } from 'react';
import { FailureBoundary, type Failed } from './FailureBoundary';
import { LoadFailed } from './LoadFailed';
import { Loading } from './Loading';
import { SurfaceCard } from './SurfaceCard';

/** An error boundary for one card of a screen: if it can't be drawn, the others still work. */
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
