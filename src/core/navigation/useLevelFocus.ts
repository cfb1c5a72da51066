import { useState } from 'react';
import { rememberFocus } from '../../platform/focusInFront';

/** For a screen whose levels take each other's place: on the way back, each has the focus where it was. */
export function useLevelFocus() {
  const [left] = useState(() => new Map<string, () => void>());
  return {
    leave: (level: string) => void left.set(level, rememberFocus()),
    comeBack: (level: string) => left.get(level)?.(),
  };
}
