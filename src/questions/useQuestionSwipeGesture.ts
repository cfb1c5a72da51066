import type { RefObject } from 'react';
import type { NativeScrollEvent, NativeSyntheticEvent, ScrollView } from 'react-native';
import { Gesture, type PanGesture } from 'react-native-gesture-handler';

interface QuestionSwipe {
  onNext: () => void;
  onPrev: () => void;
  scrollRef: RefObject<ScrollView | null>;
  enabled?: boolean;
}

export function useQuestionSwipeGesture(_: QuestionSwipe): {
  /** Goes around the scroll view. */
  gesture: PanGesture;
  /** Goes to the same scroll view, every 16 ms. */
  onScroll: (event: NativeSyntheticEvent<NativeScrollEvent>) => void;
} {
  return { gesture: Gesture.Pan(), onScroll: () => {} };
}
