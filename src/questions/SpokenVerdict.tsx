import { useState } from 'react';
import { ScreenReaderText } from '../ui/Announcement';
import { optionLetter } from './question';

interface SpokenVerdictProps {
  /** The chosen option. */
  pick: number | undefined;
  isRight: boolean;
}

/**
 * Tells screen readers whether an answer was right; draws nothing. Needs a `key` for each question, as it
 * is silent about an answer that was there when it mounted.
 */
export function SpokenVerdict({ pick, isRight }: SpokenVerdictProps) {
  // Thanks to the letter, a second wrong option is a new text, and is read out too.
  const verdict =
    pick === undefined ? '' : `${isRight ? 'Right' : 'Wrong'}, option ${optionLetter(pick)}`;
  const [initialVerdict] = useState(verdict);
  const [hasChanged, setHasChanged] = useState(false);
  if (!hasChanged && verdict !== initialVerdict) setHasChanged(true);
  return (
    // Belongs outside of scroll views: Android reads out only what is on the screen.
    <ScreenReaderText>{hasChanged ? verdict : ''}</ScreenReaderText>
  );
}
