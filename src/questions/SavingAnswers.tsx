/*
 * Lays a dimmed layer with a spinner and a short text over its parent while `visible` is set, and
 * draws nothing otherwise. The alert role has screen readers told at once.
 */
import { ActivityIndicator, Text, View } from 'react-native';
import { useThemeColors } from '../ui/theme';

/** Covers a screen that is being left while its last answers are in flight. */
export function SavingAnswers({ visible }: { visible: boolean }) {
  // Stays above the early return: React needs the same hooks to run on each render, visible or
  // not.
  const colors = useThemeColors();
  if (!visible) return null;
  return (
    <View
      className="absolute inset-0 items-center justify-center bg-black/50 px-8"
      role="alert"
      aria-live="assertive"
      collapsable={false}
    >
      <View className="flex-row items-center gap-3 rounded-2xl border border-border bg-surface1 px-5 py-4">
        <ActivityIndicator accessibilityLabel="Saving" color={colors.accent} />
        <Text className="text-base font-semibold text-text-strong">Saving your answers…</Text>
      </View>
    </View>
  );
}
