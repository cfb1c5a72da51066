import type { ReactNode } from 'react';
import { useRouteName } from '../core/navigation/useRouteName';
import { FailureBoundary } from '../ui/FailureBoundary';

/** Hides an overlay that fails to render until another screen opens. */
export function OverlayBoundary({ children }: { children: ReactNode }) {
  return (
    <FailureBoundary renderFailed={() => null} redrawWith={useRouteName()}>
      {children}
    </FailureBoundary>
  );
}
