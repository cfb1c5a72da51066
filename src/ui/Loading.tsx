import { ActivityIndicator, Text, View } from 'react-native';
import { useWaiting } from '../core/useWaiting';
import { useThemeColors } from './theme';

interface LoadingProps {
  /** What is being loaded. */
  message?: string;
  color?: string;
}

/** A spinner in the middle of the free space, until the content is there. */
export function Loading({ message, color }: LoadingProps) {
  const { accent } = useThemeColors();
  useWaiting();
  return (
    <View className="grow items-center justify-center gap-3 py-10" aria-busy>
      <ActivityIndicator size="large" color={color ?? accent} accessibilityLabel="Loading" />
      {message ? <Text className="text-center text-sm/6 text-secondary">{message}</Text> : null}
    </View>
  );
}
