import type { ReactNode } from 'react';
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
