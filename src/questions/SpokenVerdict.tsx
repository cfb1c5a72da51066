import { useState } from 'react';
import { Spoken } from '../ui/Spoken';
import { optionLetter } from './question';

interface SpokenVerdictProps {
  /** The chosen option. */
  pick: number | undefined;
  isRight: boolean;
}

/**
 * Tells those who hear the screen how an answer went, and shows nothing. Mounted anew for each
 * question, before it is answered: an answer of earlier is no news.
 */
export function SpokenVerdict({ pick, isRight }: SpokenVerdictProps) {
  // With its letter, a second wrong option is another text, and is spoken too.
  const verdict =
    pick === undefined ? '' : `${isRight ? 'Right' : 'Wrong'}, option ${optionLetter(pick)}`;
  const [first] = useState(verdict);
  const [isNews, setNews] = useState(false);
  if (!isNews && verdict !== first) setNews(true);
  return (
    // Outside of what scrolls: Android speaks only for what is on the screen.
    <Spoken>{isNews ? verdict : ''}</Spoken>
  );
}
