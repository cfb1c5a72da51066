import { useEffect, useRef } from 'react';
import { View, type GestureResponderEvent } from 'react-native';
import { acceptPress } from '../core/acceptPress';
import { SETTLING_MS } from '../core/doubleTap';
import { openLayer } from '../core/navigation/openLayers';
import { useWaiting } from '../core/useWaiting';

interface BackdropProps {
  className: string;
  onPress: () => void;
  /** False while the layer fades out: browsers still draw it, but it covers nothing any more. */
  visible?: boolean;
}

/**
 * The area around a card in a modal layer; a tap on it closes the layer. Keyboards and screen readers use a button in
 * the card instead: a `Pressable` here would get the focus first in a browser. `platform/besideColumn` finds this area by
 * its `testID`.
 */
export function Backdrop({ className, onPress, visible = true }: BackdropProps) {
  // In a browser, people see the page below only once the layer has faded out.
  useWaiting(!visible);
  const openedAt = useRef(0);
  useEffect(() => {
    if (!visible) return;
    openedAt.current = performance.now();
    return openLayer();
  }, [visible]);

  function press(event: GestureResponderEvent) {
    // Otherwise a browser turns the touch into a click on whatever lies under the closed layer.
    event.preventDefault();
    // A dialog opens by itself, and an editor by a tap in a web page: the next tap may be meant for what was there.
    if (performance.now() - openedAt.current < SETTLING_MS) return;
    if (acceptPress(event)) onPress();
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
