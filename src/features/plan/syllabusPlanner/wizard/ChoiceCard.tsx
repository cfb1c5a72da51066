/*
 * Renders a tappable card for one option of a small set, with a label, an explanation and an
 * optional icon and badge. It doesn't remember the choice: the parent passes isChosen to each card
 * and changes it in onPress.
 */
import { Text, View } from 'react-native';
import type { IconComponent } from '../../../../ui/icons';
import { Tappable } from '../../../../ui/Tappable';
import { useThemeColors } from '../../../../ui/theme';

interface ChoiceCardProps {
  label: string;
  hint: string;
  /**
   * Renamed to ChoiceIcon where it is unpacked, because JSX takes a lowercase tag for a built-in
   * element, not for a component in a variable.
   */
  icon?: IconComponent;
  badge?: string;
  /**
   * Sets the selected state for screen readers along with the border, background and icon colour,
   * so the choice isn't told by colour alone.
   */
  isChosen: boolean;
  onPress: () => void;
}

/** One of a few choices, with an explanation. */
export function ChoiceCard({
  label,
  hint,
  icon: ChoiceIcon,
  badge,
  isChosen,
  onPress,
}: ChoiceCardProps) {
  const { accent, muted } = useThemeColors();
  return (
    <Tappable
      label={label}
      accessibilityHint={hint}
      selected={isChosen}
      className={`shrink grow flex-row gap-3 rounded-2xl border p-3 active:opacity-70 ${
        isChosen ? 'border-accent bg-accent/10' : 'border-border'
      }`}
      onPress={onPress}
    >
      {ChoiceIcon && (
        <View className="h-6 justify-center">
          <ChoiceIcon size={20} color={isChosen ? accent : muted} />
        </View>
      )}
      <View className="shrink grow">
        <View className="flex-row flex-wrap items-center gap-x-2">
          <Text className="text-sm/6 font-bold text-text-strong">{label}</Text>
          {badge !== undefined && (
            <Text className="rounded-full bg-emerald-500/15 px-2 text-[10px]/5 font-bold text-emerald-700 dark:text-emerald-300">
              {badge}
            </Text>
          )}
        </View>
        <Text className="text-xs/5 text-secondary">{hint}</Text>
      </View>
    </Tappable>
  );
}
