import type { ReactNode } from 'react';
import { useRouteName } from '../core/navigation/useRouteName';
import { FailureBoundary } from '../ui/FailureBoundary';

/** What floats above the screens and can't be drawn is gone until the next one opens. */
export function OverlayBoundary({ children }: { children: ReactNode }) {
  return (
    <FailureBoundary renderFailed={() => null} redrawWith={useRouteName()}>
      {children}
    </FailureBoundary>
  );
}
