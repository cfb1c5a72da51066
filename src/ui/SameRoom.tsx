import type { ReactNode } from 'react';
import { View } from 'react-native';

interface SameRoomProps {
  /** Shown instead of the children, as high as they are. */
  instead: ReactNode;
  className?: string;
  children: ReactNode;
}

/** For what a tap has settled: whatever takes its place moves nothing away from under the next tap. */
export const SameRoom = ({ instead, className, children }: SameRoomProps) => (
  <View className={className}>
    <View aria-hidden={Boolean(instead)} className={instead ? 'pointer-events-none opacity-0' : ''}>
      {children}
    </View>
    {instead ? <View className="absolute inset-0 justify-center">{instead}</View> : null}
  </View>
);
