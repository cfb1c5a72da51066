/*
 * Hands each press to the caller and keeps no state.
 */
import { Pressable } from 'react-native';

export function AppUsageCard({ onPress }: { onPress: () => void }) {
  return <Pressable onPress={onPress} />;
}
