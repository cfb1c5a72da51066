import { useEffect } from 'react';
import { View } from 'react-native';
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
  useEffect(() => (visible ? openLayer() : undefined), [visible]);
  return (
    <View
      testID="backdrop"
      className={`absolute inset-0 ${className}`}
      onStartShouldSetResponder={() => true}
      onResponderRelease={onPress}
    />
  );
}
