import { useEffect, useRef } from 'react';
import { View, type GestureResponderEvent } from 'react-native';
import { DOUBLE_TAP_MS } from '../core/doubleTap';
import { openLayer } from '../core/navigation/openLayers';

interface BackdropProps {
  className: string;
  onPress: () => void;
  /** A layer that fades away covers nothing any more; browsers keep it drawn meanwhile. */
  visible?: boolean;
}

/**
 * The area beside a card in a modal layer, for touch alone: a button in the card does the same for
 * everybody else. No Pressable, or a browser would give it the focus first.
 */
export function Backdrop({ className, onPress, visible = true }: BackdropProps) {
  const openedAt = useRef(0);
  useEffect(() => {
    if (!visible) return;
    openedAt.current = performance.now();
    return openLayer();
  }, [visible]);

  function press(event: GestureResponderEvent) {
    // A browser would make a click of the touch, and press what lies below the layer that has just closed.
    event.preventDefault();
    // The second half of a double tap would close what the first one has opened.
    if (performance.now() - openedAt.current >= DOUBLE_TAP_MS) onPress();
  }

  return (
    <View
      testID="backdrop"
      className={`absolute inset-0 ${className}`}
      onStartShouldSetResponder={() => true}
      onResponderRelease={press}
    />
  );
}
