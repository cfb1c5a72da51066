import type { ReactElement } from 'react';
import type { BrowseLaunchTarget } from './launchTarget';

interface Launch {
  /** Asks which questions to take, and how. */
  choose: (target: BrowseLaunchTarget) => void;
  /** Part of what the screen draws. */
  modal: ReactElement | null;
}

/** Practice and timed tests for any part of the syllabus. */
export function useLaunch(): Launch {
  return { choose: () => {}, modal: null };
}
