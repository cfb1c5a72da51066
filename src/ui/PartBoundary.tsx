import type { ReactNode } from 'react';
import { FailureBoundary, type Failed } from './FailureBoundary';
import { LoadFailed } from './LoadFailed';
import { Loading } from './Loading';
import { SurfaceCard } from './SurfaceCard';

interface PartBoundaryProps {
  children: ReactNode;
  message?: string;
}

/** Around one card of a screen: when it can't be drawn, the others work on. */
export function PartBoundary({ children, message }: PartBoundaryProps) {
  return (
    <FailureBoundary
      renderFailed={(failed) => (
        <SurfaceCard level="sm" className="1 dark:border-white/10">
          <FailedPart {...failed} message={message} />
        </SurfaceCard>
      )}
    >
      {children}
    </FailureBoundary>
  );
}

export function FailedPart({ isRetrying, onRetry, message }: Failed & { message?: string }) {
  if (isRetrying) return <Loading />;
  return (
    <LoadFailed
      message={message ?? 'Something went wrong here. Everything else still works.'}
      onRetry={onRetry}
    />
  );
}
