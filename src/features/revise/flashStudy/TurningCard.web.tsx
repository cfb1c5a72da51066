/*
 * Draws the flash card for the browser and turns touches into a flip, a move or a hold. The
 * pressable outer view carries the card's rotation, while the view inside it turns the content
 * back so that the text stays readable. Swipes come from `useTouchPan` on the same outer view,
 * which also gets the scroll view's ref. Which side is up and whether it moves is decided by
 * `face`; only the press timing is kept here.
 */
import { useRef } from 'react';
import { Pressable, ScrollView, View, type ViewStyle } from 'react-native';
import { acceptPress } from '../../../core/acceptPress';
import { ACTIVE_X, resolveSwipeDirection } from '../../../questions/questionSwipe';
import { useTouchPan } from '../../../ui/swipe/useTouchPan';
import {
  HOLD_MS,
  PERSPECTIVE,
  TAP_MS,
  TURN_MS,
  type TurningCard as TurningCardType,
} from './cardTouch';

/**
 * With a duration of 0, the change is a jump that happens after the delay: a turn of 420 ms is
 * mirrored at 210 ms.
 */
const motion = (duration: number, delay = 0) =>
  ({
    transitionProperty: 'transform',
    transitionTimingFunction: 'ease-in-out',
    transitionDuration: `${duration}ms`,
    transitionDelay: `${delay}ms`,
  }) as ViewStyle;

const turnOver = motion(TURN_MS);
/** Mirrors the content at once, in the middle of the turn, when the card is seen edge-on. */
const mirror = motion(0, TURN_MS / 2);

/** Otherwise the press would start 50 ms late. Only the browser's `Pressable` has this property. */
const promptly = { delayPressIn: 0 } as object;

export const TurningCard: TurningCardType = ({
  face: { isTurned, isMoving, flip },
  onMove,
  onHold,
  scrollRef,
  header,
  footer,
  children,
  className,
  style,
}) => {
  const area = useRef<View>(null);
  useTouchPan(area, {
    activeX: ACTIVE_X,
    activeY: ACTIVE_X,
    scroller: scrollRef,
    onEnd: (pan) => {
      const direction = resolveSwipeDirection(pan);
      if (direction) onMove(direction === 'next' ? 1 : -1);
    },
  });

  const press = useRef({ start: 0, length: 0 });
  // Used twice: the outer view's 180° and the inner view's 180° add up to a full turn, so the back
  // reads normally.
  const rotateY = isTurned ? '180deg' : '0deg';
  return (
    <Pressable
      ref={area}
      // The scroll view inside takes the focus; Enter turns the card from there.
      tabIndex={-1}
      className={`select-none ${className}`}
      style={[
        style,
        isMoving && turnOver,
        { transform: [{ perspective: PERSPECTIVE }, { rotateY }] },
      ]}
      {...promptly}
      delayLongPress={HOLD_MS}
      onPressIn={({ timeStamp }) => {
        // The length starts at 0, so a press without a recorded end counts as a tap.
        press.current = { start: timeStamp, length: 0 };
      }}
      onPressOut={({ timeStamp }) => {
        press.current.length = timeStamp - press.current.start;
      }}
      onPress={(event) => {
        // A press of 300 ms is too long for a tap and too short for `HOLD_MS`, so it ends here
        // without a flip.
        if (press.current.length <= TAP_MS && acceptPress(event)) flip();
      }}
      onLongPress={onHold}
    >
      <View className="flex-1" style={[isMoving && mirror, { transform: [{ rotateY }] }]}>
        {header}
        <ScrollView
          ref={scrollRef}
          className="flex-1"
          contentContainerClassName="grow"
          tabIndex={0}
          role="group"
          aria-label="Flash card"
        >
          {children}
        </ScrollView>
        {footer}
      </View>
    </Pressable>
  );
};
