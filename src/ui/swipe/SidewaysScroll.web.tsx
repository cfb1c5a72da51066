import { useImperativeHandle, useRef, type ComponentRef, type ReactNode } from 'react';
import { ScrollView, View } from 'react-native';
import { needsScrollBars } from '../../platform/mouse';
import { Icon } from '../icons';
import { useThemeColors } from '../theme';
import type { SidewaysScroll as SidewaysScrollType } from './types';
import { useSidewaysHint } from './useSidewaysHint';

/** How much of the line's width an arrow moves it on. What was cut off at the edge is whole then. */
const STEP = 0.8;

interface ArrowAreaProps {
  className: string;
  onPress: () => void;
  children?: ReactNode;
}

/** What a mouse presses at an arrow: a finger scrolls the line itself, as do the arrow keys. */
const ArrowArea = ({ className, onPress, children }: ArrowAreaProps) => (
  <View
    aria-hidden
    className={`absolute inset-y-px hidden cursor-pointer items-center justify-center in-data-mouse:flex ${className}`}
    // Only the browser's `View` has this property.
    {...{ onClick: onPress }}
  >
    {children}
  </View>
);

export const SidewaysScroll: SidewaysScrollType = ({
  ref,
  className,
  ofChips = false,
  isPlain = false,
  onScroll,
  onTouchStart,
  onLayout,
  children,
}) => {
  const { muted } = useThemeColors();
  const { hasPassed, hasMore, frame, scrolling, hint } = useSidewaysHint(ofChips, onScroll);
  const line = useRef<ComponentRef<typeof ScrollView>>(null);
  useImperativeHandle(ref, () => line.current!, []);

  function scrollOn(direction: 1 | -1) {
    onTouchStart?.();
    const element = line.current!.getScrollableNode() as HTMLElement;
    element.scrollBy({ left: direction * element.clientWidth * STEP, behavior: 'smooth' });
  }
  return (
    <View {...frame} onTouchStart={onTouchStart}>
      {/* Focusable, or the arrow keys couldn't scroll it. */}
      <ScrollView
        ref={line}
        {...scrolling}
        showsHorizontalScrollIndicator={isPlain && needsScrollBars}
        tabIndex={0}
        className={className}
        onLayout={onLayout}
      >
        {children}
      </ScrollView>
      {!isPlain && hint}
      {!isPlain && hasPassed && (
        <ArrowArea
          className={ofChips ? '-left-2 w-4' : 'left-px w-3.5 rounded-l-xl bg-surface2'}
          onPress={() => scrollOn(-1)}
        >
          {!ofChips && <Icon name="chevron-left" size={14} color={muted} />}
        </ArrowArea>
      )}
      {!isPlain && hasMore && (
        <ArrowArea
          className={ofChips ? 'right-0 w-6' : 'right-px w-3.5'}
          onPress={() => scrollOn(1)}
        />
      )}
    </View>
  );
};
