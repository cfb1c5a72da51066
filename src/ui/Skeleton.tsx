import { View, type DimensionValue } from 'react-native';
import { defineMotion, MovingView } from './motion';
import { cardLook } from './SurfaceCard';

const pulse = defineMotion({
  animationName: { from: { opacity: 0.45 }, to: { opacity: 1 } },
  animationDuration: '650ms',
  animationDirection: 'alternate',
  animationIterationCount: 'infinite',
  animationTimingFunction: 'ease-in-out',
});

interface SkeletonProps {
  width?: DimensionValue;
  height?: DimensionValue;
  radius?: number;
  className?: string;
}

/** A pulsing placeholder for content that is loading. */
export function Skeleton({ width, height = 14, radius = 8, className = '' }: SkeletonProps) {
  return (
    <MovingView
      motion={pulse}
      className={`bg-neutral-300 dark:bg-neutral-800 ${className}`}
      style={{ width, height, borderRadius: radius }}
    />
  );
}

const CARD = `${cardLook} p-4`;

function SkeletonRow() {
  return (
    <View className={`flex-row items-center gap-3 ${CARD}`}>
      <Skeleton width={44} height={44} radius={12} />
      <View className="flex-1 gap-2">
        <Skeleton width="55%" />
        <Skeleton width="80%" height={11} />
      </View>
    </View>
  );
}

const LINE_WIDTHS = ['90%', '70%', '80%', '60%'] as const;

export function SkeletonCard({ lines = 3 }: { lines?: number }) {
  return (
    <View className={`gap-3 ${CARD}`}>
      {Array.from({ length: lines }, (_, line) => (
        <Skeleton key={line} width={LINE_WIDTHS[line % LINE_WIDTHS.length]} height={13} />
      ))}
    </View>
  );
}

export function SkeletonList({ rows = 6 }: { rows?: number }) {
  return (
    <View className="gap-3">
      {Array.from({ length: rows }, (_, row) => (
        <SkeletonRow key={row} />
      ))}
    </View>
  );
}
