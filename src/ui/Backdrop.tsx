import { useEffect } from 'react';
import { View } from 'react-native';
import { openLayer } from '../core/navigation/openLayers';

/**
 * The area beside a card in a modal layer, for touch alone: a button in the card does the same for
 * everybody else. No Pressable, or a browser would give it the focus first.
 */
export function Backdrop({ className, onPress }: { className: string; onPress: () => void }) {
  useEffect(openLayer, []);
  return (
    <View
      testID="backdrop"
      className={`absolute inset-0 ${className}`}
      onStartShouldSetResponder={() => true}
      onResponderRelease={onPress}
    />
  );
}
