/*
 * Scrolls a question in the browser and turns a finished touch pan into `onNext` or `onPrev`. The
 * thresholds and the choice of direction come from the shared swipe rules.
 */
import { ScrollView } from 'react-native';
import { useTouchPan } from '../ui/swipe/useTouchPan';
import {
  ACTIVE_X,
  ACTIVE_Y,
  resolveSwipeDirection,
  type QuestionPage as QuestionPageType,
} from './questionSwipe';

export const QuestionPage: QuestionPageType = ({
  onNext,
  onPrev,
  enabled = true,
  scrollRef,
  ...props
}) => {
  useTouchPan(scrollRef, {
    activeX: ACTIVE_X,
    activeY: ACTIVE_Y,
    // The pan's `activeX` is what the rules call `startX`. Without a resolved direction, neither
    // callback runs.
    onEnd: ({ activeX: startX, ...pan }) => {
      if (!enabled) return;
      const screenWidth = window.innerWidth;
      const direction = resolveSwipeDirection({ ...pan, startX, screenWidth });
      if (direction) (direction === 'next' ? onNext : onPrev)();
    },
  });
  return <ScrollView {...props} ref={scrollRef} scrollEventThrottle={16} />;
};
