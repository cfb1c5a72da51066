import { useEffect, useState } from 'react';

const OPENING_MS = 500;

/**
 * False while what asks a question has only just opened: the second half of the double tap that did it
 * is no answer.
 */
export function useTakesAnswers(): boolean {
  const [hasOpened, setOpened] = useState(false);
  useEffect(() => {
    const timer = setTimeout(() => setOpened(true), OPENING_MS);
    return () => clearTimeout(timer);
  }, []);
  return hasOpened;
}
