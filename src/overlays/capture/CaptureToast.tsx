import { useEffect, useState } from 'react';
import { Text, View } from 'react-native';
import Animated, {
  ReduceMotion,
  useAnimatedStyle,
  useSharedValue,
  withDelay,
  withSequence,
  withTiming,
} from 'react-native-reanimated';

interface Toast {
  id: number;
  message: string;
  type: 'success' | 'error';
}

export type ShowToast = (message: string, type?: Toast['type']) => void;

const [RISE_MS, STAY_MS, FADE_MS] = [180, 2600, 220];

/** One toast at a time: a new one replaces the last. */
export function useCaptureToast() {
  'use memo';
  const [toast, setToast] = useState<Toast | null>(null);
  useEffect(() => {
    if (!toast) return;
    const timer = setTimeout(() => setToast(null), RISE_MS + STAY_MS + FADE_MS);
    return () => clearTimeout(timer);
  }, [toast]);

  const showToast: ShowToast = (message, type = 'success') =>
    setToast((last) => ({ id: (last?.id ?? 0) + 1, message, type }));
  return { toast, showToast };
}

export function CaptureToast({ message, type }: Toast) {
  const shown = useSharedValue(0);
  const rise = useSharedValue(12);
  const look = useAnimatedStyle(() => ({
    opacity: shown.get(),
    transform: [{ translateY: rise.get() }],
  }));
  useEffect(() => {
    rise.set(withTiming(0, { duration: RISE_MS }));
    shown.set(
      withSequence(
        // Otherwise a phone without animations skips to the end, where nothing can be seen.
        ReduceMotion.Never,
        withTiming(1, { duration: RISE_MS }),
        withDelay(STAY_MS, withTiming(0, { duration: FADE_MS })),
      ),
    );
  }, [rise, shown]);

  return (
    <Animated.View
      role="alert"
      accessibilityLiveRegion="polite"
      style={[
        { position: 'absolute', bottom: 16, left: 16, right: 16, pointerEvents: 'none' },
        look,
      ]}
    >
      <View
        className={`rounded-xl px-4 py-3 ${type === 'error' ? 'bg-[#dc2626]' : 'bg-[#16a34a]'}`}
      >
        <Text className="text-center text-sm/6 font-semibold text-white">{message}</Text>
      </View>
    </Animated.View>
  );
}
