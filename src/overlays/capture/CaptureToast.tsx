/*
 * Shows the sheet's own messages at its bottom edge, green or red by type. The hook and the
 * animation share one duration, so the message fades out as its time ends.
 */
import { Text, View } from 'react-native';
import { defineMotion, MovingView } from '../../ui/motion';
import { useToast, type ShownToast } from '../../ui/Toast';

const SHOWN_MS = 3000;

/**
 * Of 3000 ms, the rise takes the first 180 and the fade the last 210. The base opacity of 0 keeps
 * the toast hidden should it stay mounted after the animation.
 */
const riseAndFade = defineMotion({
  opacity: 0,
  animationName: {
    '0%': { opacity: 0, transform: 'translateY(12px)' },
    '6%': { opacity: 1, transform: 'translateY(0px)' },
    '93%': { opacity: 1, transform: 'translateY(0px)' },
    '100%': { opacity: 0, transform: 'translateY(0px)' },
  },
  animationDuration: `${SHOWN_MS}ms`,
  animationTimingFunction: 'ease-in-out',
});

export const useCaptureToast = () => useToast(SHOWN_MS);

/**
 * Touches pass through it to the controls underneath.
 */
export function CaptureToast({ message, type }: ShownToast) {
  return (
    <MovingView
      motion={riseAndFade}
      role="alert"
      accessibilityLiveRegion="polite"
      style={{ position: 'absolute', bottom: 16, left: 16, right: 16, pointerEvents: 'none' }}
    >
      <View
        className={`rounded-xl px-4 py-3 ${type === 'error' ? 'bg-[#dc2626]' : 'bg-[#16a34a]'}`}
      >
        <Text className="text-center text-sm/6 font-semibold text-white">{message}</Text>
      </View>
    </MovingView>
  );
}
