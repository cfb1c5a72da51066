import type { ReactNode } from 'react';
import { FailedLine } from '../../../ui/FailedLine';
import { FailureBoundary } from '../../../ui/FailureBoundary';

interface SectionErrorBoundaryProps {
  /** Of what can't be drawn: "the performance heatmap". */
  label: string;
  children: ReactNode;
}

/** Around the card of one section: when it can't be drawn, the others work on. */
export function SectionErrorBoundary({ label, children }: SectionErrorBoundaryProps) {
  return (
    <FailureBoundary
      // The log of the app drops warnings.
      onFailure={(error) =>
        console.warn('[ProfileScreen] section failed:', label, (error as Error | null)?.message)
      }
      renderFailed={({ isRetrying, onRetry }) => (
        <FailedLine
          message={`Couldn't render ${label}.`}
          isRetrying={isRetrying}
          onRetry={onRetry}
        />
      )}
    >
      {children}
    </FailureBoundary>
  );
}
