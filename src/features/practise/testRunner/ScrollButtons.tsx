import { useRef, useState, type RefObject } from 'react';
import {
  type LayoutChangeEvent,
  type NativeScrollEvent,
  type NativeSyntheticEvent,
  type ScrollView,
  View,
} from 'react-native';
import { DOCK_CLEARANCE } from '../../../overlays/dockClearance';
import { useDockClearance } from '../../../overlays/floatingBottom';
import { RoundButton } from '../../../ui/RoundButton';

/** A button appears if more pixels than this are out of view. */
const LEAST_HIDDEN = 60;

/** Whether a question continues above and below the visible part. */
export function useScrollRoom() {
  const sizes = useRef({ offset: 0, view: 0, content: 0 });
  const [room, setRoom] = useState({ above: false, below: false });

  function measure(change: Partial<typeof sizes.current>) {
    const { offset, view, content } = Object.assign(sizes.current, change);
    const above = offset > LEAST_HIDDEN;
    // Subtracts only the usual clearance: what further floating layers add to the padding, they also cover.
    const below = view > 0 && content - DOCK_CLEARANCE - view - offset > LEAST_HIDDEN;
    setRoom((now) => (now.above === above && now.below === below ? now : { above, below }));
  }

  return {
    room,
    onScroll: ({ nativeEvent }: NativeSyntheticEvent<NativeScrollEvent>) =>
      measure({ offset: nativeEvent.contentOffset.y }),
    onLayout: ({ nativeEvent }: LayoutChangeEvent) => measure({ view: nativeEvent.layout.height }),
    onContentSizeChange: (_: number, content: number) => measure({ content }),
  };
}

interface ScrollButtonsProps {
  room: ReturnType<typeof useScrollRoom>['room'];
  scrollRef: RefObject<ScrollView | null>;
}

/** Lie between the capture button and the dock's bubble. */
export function ScrollButtons({ room, scrollRef }: ScrollButtonsProps) {
  const lift = useDockClearance() - DOCK_CLEARANCE;
  return (
    <View
      pointerEvents="box-none"
      className="absolute inset-x-0 flex-row justify-center gap-3"
      style={{ bottom: lift + 12 }}
    >
      {room.above && (
        <RoundButton
          icon="arrow-up"
          label="Scroll to the top"
          onPress={() => scrollRef.current?.scrollTo({ y: 0 })}
        />
      )}
      {room.below && (
        <RoundButton
          icon="arrow-down"
          label="Scroll to the end"
          onPress={() => scrollRef.current?.scrollToEnd()}
        />
      )}
    </View>
  );
}
