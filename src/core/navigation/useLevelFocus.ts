import { useState } from 'react';
import { rememberFocus } from '../../platform/focusInFront';

/** For a screen that replaces one level by the next: going back restores the keyboard focus of each level. */
export function useLevelFocus() {
  const [left] = useState(() => new Map<string, () => void>());
  return {
    leave: (level: string) => void left.set(level, rememberFocus()),
    comeBack: (level: string) => left.get(level)?.(),
  };
}
