import { Text, useWindowDimensions, View } from 'react-native';
import type { RecallQuality } from '../api/shapes/study';
import { Tappable } from '../ui/Tappable';
import { useTintInk, withAlpha } from '../ui/theme';
import { RECALL } from './recall';

interface RecallButtonsProps {
  onRate: (quality: RecallQuality) => void;
  /** Shows under each answer what it leads to. */
  withHints?: boolean;
  disabled?: boolean;
}

/** Asks how well a subtopic was remembered. */
export function RecallButtons({ onRate, withHints = false, disabled = false }: RecallButtonsProps) {
  const inkOf = useTintInk();
  const { width, fontScale } = useWindowDimensions();
  // Four buttons with large text don't fit side by side: use two rows of two.
  const basis = width / fontScale < 300 ? 'basis-[45%]' : 'basis-[21%]';
  return (
    <View
      role="group"
      aria-label="How well did you remember it?"
      className={`flex-row flex-wrap gap-1.5 ${disabled ? 'opacity-50' : ''}`}
    >
      {RECALL.map(({ quality, emoji, label, hint, color }) => (
        <Tappable
          key={quality}
          label={withHints ? `${label} — ${hint}` : label}
          disabled={disabled}
          className={`min-h-14 grow items-center rounded-xl border px-1 py-1.5 active:opacity-60 ${basis}`}
          style={{ borderColor: withAlpha(color, '66'), backgroundColor: withAlpha(color, '14') }}
          vibrates
          onPress={() => onRate(quality)}
        >
          <Text className="text-lg/7">{emoji}</Text>
          <Text className="text-center text-xs/5 font-bold" style={{ color: inkOf(color) }}>
            {label}
          </Text>
          {withHints && (
            <Text className="text-center text-[11px]/4" style={{ color: inkOf(color) }}>
              {hint}
            </Text>
          )}
        </Tappable>
      ))}
    </View>
  );
}
