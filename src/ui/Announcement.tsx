import { useEffect, useEffectEvent, useRef, useState, type ReactNode } from 'react';
import { Text } from 'react-native';

/**
 * An invisible text that screen readers announce whenever it changes. Android announces only what is on the screen:
 * place it where it can't be scrolled away.
 */
export const ScreenReaderText = ({ children }: { children: ReactNode }) => (
  <Text accessibilityLiveRegion="polite" className="absolute size-px overflow-hidden">
    {children}
  </Text>
);

/** Lets the tap's own feedback come first, and skips states that the user passes through quickly. */
const REST_MS = 150;
/** By then a screen reader has picked up the text, even if it is still reading it. */
const TAKEN_MS = 2000;

interface AnnouncementProps {
  /** The state to announce. A change of it triggers the announcement. */
  of: unknown;
  /** Pass `null` to announce the initial state as well. */
  before?: unknown;
  /** How long the state must last before it is announced. */
  restMs?: number;
  children: string;
}

/**
 * Announces a new state of the screen once. The text is removed soon after: a user who explores the screen would
 * otherwise find it beside the content that it describes.
 */
export function Announcement({ of, before = of, restMs = REST_MS, children }: AnnouncementProps) {
  const [words, setWords] = useState('');
  const announced = useRef(before);
  const announce = useEffectEvent(() => {
    announced.current = of;
    setWords(children);
  });
  useEffect(() => {
    if (announced.current === of) return;
    const timers = [
      setTimeout(() => announce(), restMs),
      setTimeout(() => setWords(''), restMs + TAKEN_MS),
    ];
    return () => {
      timers.forEach(clearTimeout);
      setWords('');
    };
  }, [of, restMs]);
  return <ScreenReaderText>{words}</ScreenReaderText>;
}
