import type { ReactNode } from 'react';
import { FailedLine } from '../../../ui/FailedLine';
import { FailureBoundary } from '../../../ui/FailureBoundary';

interface SectionErrorBoundaryProps {
  /** Names the card in the message that it can't be drawn: "the performance heatmap". */
  label: string;
  children: ReactNode;
}

/** An error boundary for the card of one section: if it can't be drawn, the others still work. */
export function SectionErrorBoundary({ label, children }: SectionErrorBoundaryProps) {
  return (
    <FailureBoundary
      // Not by the app's own `logger`, which drops warnings.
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
