import { ActivityIndicator, Pressable, Text, View } from 'react-native';
import { joined } from '../../../core/fields';
import { selected } from '../../../platform/selected';
import { Icon, type IconComponent, type IconName } from '../../../ui/icons';
import { tints, useTintInk, withAlpha } from '../../../ui/theme';

/** The place of a card in its list, from 1. */
export function NumberBadge({ index, tint = tints.indigo }: { index: number; tint?: string }) {
  const inkOf = useTintInk();
  return (
    <View
      className="min-h-7 min-w-7 items-center justify-center rounded-lg px-1.5"
      style={{ backgroundColor: withAlpha(tint, '1f') }}
    >
      <Text className="text-xs/5 font-bold" style={{ color: inkOf(tint) }}>
        {index}
      </Text>
    </View>
  );
}

/** Where in the syllabus a card comes from; nothing when it doesn't say. */
export function TopicPath({ titles }: { titles: unknown[] }) {
  const path = joined(titles, ' › ');
  if (!path) return null;
  return (
    <View className="flex-row items-start gap-1.5">
      <View className="h-5 justify-center">
        <Icon name="tag" size={11} color={tints.slate} />
      </View>
      <Text className="shrink text-xs/5 text-secondary">{path}</Text>
    </View>
  );
}

/** The exam that asked the question. */
export const ExamPill = ({ exam }: { exam: string }) => (
  <Text className="shrink rounded-lg bg-surface2 px-2 py-0.5 text-xs/5 font-semibold text-text">
    {exam}
  </Text>
);

interface CardIconButtonProps {
  icon: IconName | IconComponent;
  label: string;
  color: string;
  disabled?: boolean;
  busy?: boolean;
  /** For buttons that stay pressed. */
  isOn?: boolean;
  onPress: () => void;
}

/** A button in the head of a card. */
export function CardIconButton({
  icon: ButtonIcon,
  label,
  color,
  disabled = false,
  busy = false,
  isOn,
  onPress,
}: CardIconButtonProps) {
  const inkOf = useTintInk();
  const ink = inkOf(color);
  const isOff = disabled || busy;
  return (
    <Pressable
      accessibilityRole="button"
      accessibilityLabel={label}
      aria-disabled={isOff}
      aria-busy={busy}
      {...(isOn !== undefined && selected(isOn))}
      disabled={isOff}
      className={`size-11 items-center justify-center ${isOff ? 'opacity-40' : 'active:opacity-60'}`}
      onPress={onPress}
    >
      {busy ? (
        <ActivityIndicator size="small" color={ink} accessibilityLabel="Loading" />
      ) : typeof ButtonIcon === 'string' ? (
        <Icon name={ButtonIcon} size={16} color={ink} />
      ) : (
        <ButtonIcon size={16} color={ink} />
      )}
    </Pressable>
  );
}
