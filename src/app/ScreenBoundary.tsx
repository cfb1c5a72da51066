import type { ReactElement } from 'react';
import { clearNavState } from '../core/navigation/savedState';
import { FailureBoundary } from '../ui/FailureBoundary';
import { FailedPart } from '../ui/PartBoundary';
import { PlainScreen } from '../ui/PlainScreen';

/** For a navigator's `screenLayout`: a screen that fails to render leaves the others intact. */
export const withScreenBoundary = ({ children }: { children: ReactElement }) => (
  <FailureBoundary
    // The next start must not begin with the screen that has just failed.
    onFailure={clearNavState}
    renderFailed={(failed) => (
      <PlainScreen>
        <FailedPart {...failed} />
      </PlainScreen>
    )}
  >
    {children}
  </FailureBoundary>
);
