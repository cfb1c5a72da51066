/*
 * Wraps a scrolling question page in a gesture detector, with the swipe hook deciding when to call
 * `onNext` or `onPrev`.
 */
import { ScrollView } from 'react-native';
import { GestureDetector } from 'react-native-gesture-handler';
import type { QuestionPage as QuestionPageType } from './questionSwipe';
import { useQuestionSwipeGesture } from './useQuestionSwipeGesture';

export const QuestionPage: QuestionPageType = ({
  onNext,
  onPrev,
  enabled,
  scrollRef,
  onScroll,
  ...props
}) => {
  const swipe = useQuestionSwipeGesture({ onNext, onPrev, enabled });
  return (
    <GestureDetector gesture={swipe.gesture}>
      <ScrollView
        {...props}
        ref={scrollRef}
        scrollEventThrottle={16}
        onScroll={(event) => {
          // The swipe hook and the caller both need scroll events, so `onScroll` is kept out of
          // the spread and called from here.
          swipe.onScroll(event);
          onScroll?.(event);
        }}
      />
    </GestureDetector>
  );
};
