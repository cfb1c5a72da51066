import { useEffect, useEffectEvent, useRef, useState, type ReactNode } from 'react';
import { Text } from 'react-native';

/**
 * Tells those who hear the screen what is new, and shows nothing. Android speaks only for what is on the
 * screen: put it where it can't be scrolled away.
 */
export const Spoken = ({ children }: { children: ReactNode }) => (
  <Text accessibilityLiveRegion="polite" className="absolute size-px overflow-hidden">
    {children}
  </Text>
);

/** The tap is answered first, and whoever goes on at once hears only where they stop. */
const REST_MS = 150;
/** By then a screen reader has taken the text, however long it goes on to read. */
const TAKEN_MS = 2000;

interface SpokenNewsProps {
  /** What the screen has come to: told when it is another one. */
  of: unknown;
  /** `null` where it is news from the start. */
  before?: unknown;
  /** How long the screen rests before. */
  restMs?: number;
  children: string;
}

/**
 * Tells once what the screen has come to. The words are gone before somebody could come upon them beside
 * what they tell of.
 */
export function SpokenNews({ of, before = of, restMs = REST_MS, children }: SpokenNewsProps) {
  const [words, setWords] = useState('');
  const told = useRef(before);
  const tell = useEffectEvent(() => {
    told.current = of;
    setWords(children);
  });
  useEffect(() => {
    if (told.current === of) return;
    const timers = [
      setTimeout(() => tell(), restMs),
      setTimeout(() => setWords(''), restMs + TAKEN_MS),
    ];
    return () => {
      timers.forEach(clearTimeout);
      setWords('');
    };
  }, [of, restMs]);
  return <Spoken>{words}</Spoken>;
}
