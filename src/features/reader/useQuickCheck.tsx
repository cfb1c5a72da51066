import type { ReactElement } from 'react';
import type { OpenMaterial } from './openMaterial';

interface QuickCheck {
  isLoading: boolean;
  /** One with answers has been closed on this screen. */
  isDone: boolean;
  start: () => void;
  /** Part of what the screen draws. */
  drill: ReactElement | null;
}

/** `onDone` is called when a check with answers has been closed. */
export function useQuickCheck(_open: OpenMaterial, _onDone: () => void): QuickCheck {
  return { isLoading: false, isDone: false, start() {}, drill: null };
}
