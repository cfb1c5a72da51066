import type { ReactNode } from 'react';
import { View } from 'react-native';

interface SameHeightProps {
  /** If given, it replaces the children and gets their height. */
  instead: ReactNode;
  className?: string;
  children: ReactNode;
}

/** Replaces content after a tap without a layout shift, so that the next tap hits what the user aimed at. */
export const SameHeight = ({ instead, className, children }: SameHeightProps) => (
  <View className={className}>
    <View aria-hidden={Boolean(instead)} className={instead ? 'pointer-events-none opacity-0' : ''}>
      {children}
    </View>
    {instead ? <View className="absolute inset-0 justify-center">{instead}</View> : null}
  </View>
);
